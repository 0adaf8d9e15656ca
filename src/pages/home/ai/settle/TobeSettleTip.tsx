/*
 * Shows a dialog whose title and text are worked out anew on each render from what `hasLimitAI`
 * says about the venue. It keeps no state: the caller decides through `visible` whether it shows,
 * and confirming and cancelling both call `onPress`, which therefore has to hide it.
 */
import { DialogCard } from 'kovan-component/DialogCard';
import { DialogCenter, DialogFooter } from 'kovan-component/dialog';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';

const incomeTexts = [
  '本月分账订单金额：本月参与实时分账的订单金额。',
  '已分配到账金额：球友通过微信/支付宝支付订单后，分账系统实时分账给场馆的金额。',
];
const shareText = '场馆需支付金额：球友通过会员卡支付新增收益（如溢价），场馆应支付给合作方的分成金额。';
const accountTexts = [
  '已结束订单结算后的金额自动转到场馆账户，场馆账户中的金额可随时转出到场馆所绑定的收款账户。',
  '    订场订单：打球结束即订单结束\n    会员卡订单：购买成功即订单结束。',
];

/**
 * Stops long text from making the dialog taller than its container.
 */
const whole = { maxHeight: '100%' } as const;

/** A dialog that explains the amounts on the settlement card. */
export const TobeSettleTip = observer(({ visible, onPress }: { visible: boolean; onPress: () => void }) => {
  const { hasLimitAI } = rootStore.stadium;
  // The inner check matters only if the outer one passes: it adds `shareText` as a third paragraph
  // under the same title.
  const [title, paragraphs] = hasLimitAI(true)
    ? ['场馆收入', hasLimitAI(true, 1) ? [...incomeTexts, shareText] : incomeTexts]
    : ['场馆账户', accountTexts];
  return (
    <DialogCenter visible={visible} label={title} padding={0} onCancel={onPress}>
      <DialogCard
        width={718}
        style={whole}
        title={title}
        footer={<DialogFooter confirmText="知道了" onConfirm={onPress} />}
      >
        <Text size={28} lineHeight={42} color="label" style={styles.mt16}>
          {paragraphs.join('\n\n')}
        </Text>
      </DialogCard>
    </DialogCenter>
  );
});
