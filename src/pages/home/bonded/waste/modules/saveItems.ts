import { saveDetail, type WasteLine } from '@/api/bondedWasteDetail'
import { apply, findById, type WasteWorkOrder } from '@/api/bondedWasteRecords'
import { uploadAction } from '@/api/uploadAction'
import { actorFields, moveOrder } from './workOrder'

const photoFields = { fileType: 22, fileDirectory: 'recognition', originalFilename: 'jpeg' }

async function withStoredPhoto(line: WasteLine): Promise<WasteLine> {
  if (!line.imageUrl) return line
  const [upload] = await Promise.allSettled([
    uploadAction(line.imageUrl, photoFields, 'file', '/userapi/file/upload4Bonded'),
  ])
  return { ...line, url: (upload.status === 'fulfilled' && upload.value.data?.normalUrl) || '' }
}

/** Why nothing was saved, if so. */
interface Hindrance {
  unstored?: WasteLine
  hasMoved?: boolean
}

/** Stores the items and the plate, and on request applies for loading. A refused step ends it. */
export async function saveItems(order: WasteWorkOrder, lines: WasteLine[], asksToLoad: boolean): Promise<Hindrance> {
  const wasteDetail = await Promise.all(lines.map(withStoredPhoto))
  const unstored = wasteDetail.find(({ imageUrl, url }) => imageUrl && !url)
  if (unstored) return { unstored }

  // The order goes back whole, so a page left open would undo what a colleague has done since.
  const { data: present } = await findById({ modelId: order.sysId })
  if (present?.status !== order.status) return { hasMoved: true }

  await saveDetail({ recordId: order.sysId, ...actorFields(), wasteDetail })
  await apply({ ...order, fileLength: 0 })
  if (asksToLoad) await moveOrder(order.sysId, '4')
  return {}
}
