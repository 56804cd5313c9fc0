import { useAppStore } from '@/store'
import { fileUrl, fileUrls, firstFileUrl } from './files'

/** `fileUrl` and its kin with the file server of the session; used in a template or `computed`, they follow it. */
export const fileAddress = (path: string | null | undefined) => fileUrl(path, useAppStore().gainBaseUrl)
export const fileAddresses = (value: unknown) => fileUrls(value, useAppStore().gainBaseUrl)
export const firstFileAddress = (value: unknown) => firstFileUrl(value, useAppStore().gainBaseUrl)
