import { BottomBar } from 'kovan-component/BottomBar';
import { PickerField } from 'kovan-component/PickerRow';
import { confirm, sendChange } from 'kovan-state/alerts';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { quietly } from 'kovan-util/failure';
import { toYuanWithFen } from 'kovan-util/money';
import { telOrMobileFormat } from 'kovan-util/phone';
import { CardPage, Group } from '@/components/form/FormPage';
import { useLeave } from '@/components/screen/useLeave';
import { venueOf } from '@/stores/ofVenue';
import { reloadEntered, wireBindService } from '@/stores/restringing/wireBindService';
import { lines, takeTimeText } from './fields';

/** An order that was typed in. It can't be changed, only deleted. */
export default function EnteredOrderPage(screen: ScreenProps<'WechatStadiumBindDetailPage'>) {
  const order = getParam(screen, 'data')!;
  const leave = useLeave(screen.navigation);
  const values = {
    ...order,
    money: toYuanWithFen(order.money),
    take_time: takeTimeText(order.take_time),
    mobile: telOrMobileFormat(order.mobile),
  };

  async function remove() {
    if (!(await confirm({ title: '确定删除该订单吗？', cancelText: '返回', danger: true }))) return;
    const wanted = { id: order.id, stadium_id: venueOf(order) };
    await sendChange('restringing.removeOrder', {
      send: () => wireBindService.postWireBillDelete(wanted),
      done: '提交成功',
      reload: reloadEntered,
    });
    leave();
  }

  return (
    <CardPage bottomBar={<BottomBar kind="danger" text="删除" onPress={() => quietly(remove())} />}>
      <Group>
        {lines.map(({ field, label, unit = '' }) => (
          <PickerField key={field} label={label} placeholder="" value={`${values[field] ?? ''}${unit}`} />
        ))}
      </Group>
    </CardPage>
  );
}
