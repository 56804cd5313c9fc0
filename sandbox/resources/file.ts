/*
 * Stores uploaded files and tells the app the base address for them.
 */
import * as api from '@/api/file'
import { plainOperation, refuse, resource, type Call } from '../kit'
import { storeFile } from '../kit/files'

const upload = ({ input }: Call) => {
  // Takes the first file in any field, whatever the field's name; `flat` also reaches files in a
  // field that holds a list.
  const file = Object.values(input as object)
    .flat()
    .find(field => field instanceof File)
  return file ? storeFile(file) : refuse('没有收到文件')
}

plainOperation('POST', '/file/uploadFile', upload)
plainOperation('POST', '/file/upload4Bonded', upload)

resource(api, { initGainBaseUrl: ({ host }) => ({ baseUrl: `${host}/files` }) }, { isPublic: true })
