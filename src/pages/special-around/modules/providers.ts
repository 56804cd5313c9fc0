/*
 * Connects lists of service providers with the detail page and the map. A provider is handed to
 * the detail page through a named channel, not in the address, so the receiving page must use the
 * same channel name.
 */
import type { AroundProvider } from '@/api/aroundProvider'
import { fileAddress } from '@/common/fileAddress'
import { readPosition } from '@/common/geometry'
import type { ProviderRef } from '@/common/messages/specialAround'
import { tellUser } from '@/common/modal'
import { commaList } from '@/common/texts'
import { openMap, openPage } from '@/platform'

export const openProvider = (provider: ProviderRef) =>
  openPage('/pages/special-around/provider/detail', { send: { channel_2_around_detail: provider } })

export const impressionsOf = ({ strTab }: ProviderRef) => commaList(strTab)

/**
 * Keeps the provider's own fields, so a tile can be passed on wherever a provider is expected.
 */
export const asTile = (provider: AroundProvider) => ({ ...provider, imgUrl: fileAddress(provider.logoUrl) })
export type ProviderTile = ReturnType<typeof asTile>

export async function navigateTo(provider: ProviderRef) {
  // Without a usable position the map stays closed and the user gets a message instead.
  const position = readPosition(provider)
  if (position) await openMap({ ...position, name: provider.providerName, address: provider.address ?? '' })
  else await tellUser({ title: '请先选择目标地点' })
}
