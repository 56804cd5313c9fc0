/*
 * Checks visit declarations and stores them with the id of the user who sent them.
 */
import * as api from '@/api/epidemicApi'
import { collection, refuse, resource, steps } from '../kit'

const declarations = collection<api.EpidemicDeclaration & { id: string; userId: string }>('epidemic-declaration')

resource(api, {
  addEdit: ({ me, member, input }) => {
    if (!input.passAddress) refuse('缺少通行地点，请重新扫码')
    // `member()` is called for its check alone, as its result is dropped; other visitor types must
    // give an identity card number instead.
    if (input.visitorType === 1) member()
    else if (!input.idCard) refuse('请填写正确的身份证号')
    declarations.add({ ...input, userId: me.id })
  },
})

steps(
  '通行申报',
  declarations,
  ({ userName, passAddress, visitorTime }) => `${userName}：${passAddress} ${visitorTime}`,
)
