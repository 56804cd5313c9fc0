import { Stepper } from 'vant/es'
import type { SetupContext } from 'vue'
import { typedDecimal, typedWhole } from '@/common/typed'
import { useTypedText } from './useTypedText'

type StepperProps = InstanceType<typeof Stepper>['$props']
const { setup } = Stepper as unknown as { setup: (props: StepperProps, context: SetupContext) => unknown }

/**
 * Replaces Vant's `<van-stepper>`. Vant's stepper for whole numbers drops a typed point but keeps the digits after it,
 * so 1.5 becomes 15. This one drops those digits, too.
 */
export const KeptStepper = {
  ...Stepper,
  setup(props: StepperProps, context: SetupContext) {
    useTypedText({
      text: () => String(props.modelValue ?? ''),
      clean: typed => (props.integer ? typedWhole(typed) : typedDecimal(typed)),
    })
    return setup(props, context)
  },
}
