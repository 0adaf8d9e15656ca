import { balanced, DialogCard } from 'kovan-component/DialogCard';
import { DialogFooterButtons } from 'kovan-component/dialogFooter';
import { useEventOverlay } from 'kovan-component/eventOverlay';
import { Popup } from 'kovan-component/Popup';
import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';
import { explainEvent } from './events';

const title = '说明';
const notes = [
  '* 如果有其他订场渠道的订单，请一定要手动添加。以避免订场订单冲突，导致球友投诉和赔偿。',
  '* 其他订场渠道是指通过场馆电话、馆长个人微信、场馆自有公众号小程序、其他第三方订场平台等渠道',
];

/** Dialog that explains what manually added bookings are for. Only its button closes it. */
export function HandBookingExplainModal() {
  const { visible, close } = useEventOverlay(explainEvent);
  return (
    <Popup visible={visible} label={title} backWithCancel={false} onLeave={close}>
      <DialogCard title={title} footer={<DialogFooterButtons confirmText="知道了" onConfirm={close} />}>
        <Text size={28} lineHeight={44} color="black" style={balanced}>
          <Text size={28} bold color="black">
            手动添加订场：
          </Text>
          是指馆长将其他订场渠道的订单进行添加，添加后球友就能收到订场确认短信，球友也可以按短信指引完成线上支付
        </Text>
        {notes.map((note) => (
          <Text key={note} size={26} lineHeight={42} color="brandText" style={[styles.mt16, balanced]}>
            {note}
          </Text>
        ))}
      </DialogCard>
    </Popup>
  );
}
