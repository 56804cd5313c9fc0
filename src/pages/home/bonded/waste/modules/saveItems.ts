import { saveDetail, type WasteLine } from '@/api/bondedWasteDetail'
import { apply, findById, type WasteWorkOrder } from '@/api/bondedWasteRecords'
import { uploadAction } from '@/api/uploadAction'
import { doWithout } from '@/platform'
import { isTold } from '@/util/request'
import { actorFields, moveOrder } from './workOrder'

const photoFields = { fileType: 22, fileDirectory: 'recognition', originalFilename: 'jpeg' }

export async function withStoredPhoto(line: WasteLine): Promise<WasteLine> {
  if (!line.imageUrl || line.url) return line
  try {
    const { data } = await uploadAction(line.imageUrl, photoFields, 'file', '/userapi/file/upload4Bonded')
    return { ...line, url: data?.normalUrl || '' }
  } catch (error) {
    if (isTold(error)) throw error
    doWithout(error)
    return { ...line, url: '' }
  }
}

/**
 * Saves the items of waste, and the number plate of the vehicle that collects them. With `asksToLoad`, also asks for
 * permission to load the waste. Returns false, and saves nothing, if the order's status has changed since the page
 * loaded it.
 */
export async function saveItems(order: WasteWorkOrder, wasteDetail: WasteLine[], asksToLoad: boolean) {
  // Compare the status first: `apply` sends the whole order as this page has loaded it, and would put back a status
  // that a colleague has changed in the meantime.
  const { data: present } = await findById({ modelId: order.sysId })
  if (present?.status !== order.status) return false

  await saveDetail({ recordId: order.sysId, ...actorFields(), wasteDetail })
  await apply({ ...order, fileLength: 0 })
  if (asksToLoad) await moveOrder(order.sysId, '4')
  return true
}
