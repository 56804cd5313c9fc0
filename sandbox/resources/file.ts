import { refuse, resource, type Call } from '../kit'
import { storeFile } from '../kit/files'

const upload = ({ input }: Call<{ file?: unknown }>) => {
  const file = Object.values(input)
    .flat()
    .find(field => field instanceof File)
  return file ? storeFile(file) : refuse(300, '没有收到文件')
}

resource('/file', { 'POST uploadFile': upload, 'POST upload4Bonded': upload })

resource('/file', { 'GET gainBaseUrl': ({ host }) => ({ baseUrl: `${host}/files` }) }, { isPublic: true })
