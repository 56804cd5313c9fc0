import * as feedback from '@/api/feedbackApi'
import { first, firstPage, visits } from '../visit'

export default visits({
  '/pages/user/complain/detail': {
    send: async ({ me }) => ({
      channel_user_complain_detail: await first(
        feedback.getComplainRecords({ ...firstPage, phone: me.phone, resultHandling: '' }),
        ({ resultHandling }) => resultHandling > 0,
      ),
    }),
  },
  '/pages/enterprise/submit/successful': {
    send: { channel_submit: { status: true, recordPath: '/pages/user/complain/records' } },
  },
  '/pages/enterprise/submit/failure': { send: { channel_submit: { prompt: '提交失败，请稍后再试' } } },
})
