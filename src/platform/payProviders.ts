interface PayProvider {
  id: string
  name: string
  fullName: string
  picture: string
  /** The colour of the button that pays in the simulated payment. */
  color: string
  /** What the parking service calls this provider (`ParkingPayOrder`). */
  payWay: string
  /** The code of this provider in orders for activities (`ActivityOrder`). */
  payType: number
}

/**
 * The payment providers, in the order in which the app offers them. For a new one, the type check leads on to its error
 * codes in `payment.ts`. Name it also in the privacy policy (`common/agreements/privacy.html`), and in
 * `scripts/phone/ios.mjs`, so that websites can open its app.
 */
export const payProviders = [
  {
    id: 'wxpay',
    name: '微信',
    fullName: '微信支付',
    picture: './static/images/wechat-pay.png',
    color: '#07a35a',
    payWay: 'wxv2pay',
    payType: 1,
  },
  {
    id: 'alipay',
    name: '支付宝',
    fullName: '支付宝',
    picture: './static/images/alipay.png',
    color: '#1677ff',
    payWay: 'alipay',
    payType: 2,
  },
] as const satisfies PayProvider[]

export type PaymentProvider = (typeof payProviders)[number]['id']

export const payProviderOf = (id: PaymentProvider) => payProviders.find(provider => provider.id === id)!
