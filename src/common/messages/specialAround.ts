import type { AroundCategory } from '@/api/aroundCategory'
import type { AroundProvider } from '@/api/aroundProvider'
import type { AroundConsultation } from '@/api/consultApi'

/** The provider that a page is to show: usually the whole record from a list, but the `id` is enough. */
export type ProviderRef = Pick<AroundProvider, 'id'> & Partial<AroundProvider>

export type ProviderName = Pick<AroundProvider, 'id' | 'providerCode' | 'providerName'>

declare module '@/platform/messages' {
  interface PageMessages {
    'channel-2-collection-records': { title: string }
    'channel-2-list-view': AroundCategory & { title: string }
    channel_2_around_detail: ProviderRef
    'channe2_comment-page': ProviderName
    channel2_around_provider_comment: ProviderName
    'channel2-around-consult': ProviderName
    channel2_consult_detail: AroundConsultation
    'channel2_order_comment-detail': AroundConsultation
  }
}
