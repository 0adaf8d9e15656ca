/*
 * Shows the two ends of a transfer, its amount and a vertical track of two steps in a centred
 * dialog. It keeps no state: `visible` decides whether it shows, and both the button and
 * `onCancel` call `onPress`. The caller therefore has to set `visible` to false to close it.
 */
import { DialogCard } from 'kovan-component/DialogCard';
import { DialogCenter, DialogFooter } from 'kovan-component/dialog';
import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import type { Color } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import { Figure } from '@/components/Amount';

interface SettleSuccessDialogProps {
  from: string;
  to: string;
  /** In yuan. */
  cost: string;
  visible: boolean;
  /**
   * Gets no argument that tells a confirmation from a cancellation, so both must lead to the same
   * result.
   */
  onPress: () => unknown;
}

/**
 * Centres the bar under the step's circle: 22 margin plus half of the width 4 is 24, half of the
 * circle's 48.
 */
const styles = createStyle({ top: { gap: 16 }, bar: { marginLeft: 22, marginVertical: 8 } });

/**
 * Circle and check look the same in each step. Progress shows in `bar`, the colour of the line
 * below it.
 */
const Step = ({ text, bar }: { text: string; bar: Color }) => (
  <>
    <Row centerV>
      <Column center width={48} height={48} borderRadius={24} color="success">
        <Icons name="check" size={32} color="white" />
      </Column>
      <Text bold size={32} color="black" style={styles.ml20}>
        {text}
      </Text>
    </Row>
    <Column width={4} height={48} color={bar} style={styles.bar} />
  </>
);

/** A dialog that says that the transfer has been requested and is being processed. */
export const SettleSuccessDialog = ({ from, to, cost, visible, onPress }: SettleSuccessDialogProps) => (
  <DialogCenter visible={visible} label="结算申请成功" padding={0} onCancel={onPress}>
    <DialogCard footer={<DialogFooter confirmText="我知道了" onConfirm={onPress} />}>
      <Row centerV spread style={styles.top}>
        <Text size={30} lineHeight={40} color="text2" family="DINCondensed-Bold">{`${from}-\n${to}`}</Text>
        <Figure value={cost} size={64} room={8} unit="元" />
      </Row>
      <Column height={2} color="underline" style={[styles.mt24, styles.mb32]} />
      <Step text="结算申请成功" bar="orange" />
      <Step text="第三方受理中" bar="underline" />
      <Column height={24} />
    </DialogCard>
  </DialogCenter>
);
