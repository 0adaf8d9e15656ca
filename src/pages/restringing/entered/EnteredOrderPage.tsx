import { BottomBar } from 'kovan-component/BottomBar';
import { PickerField } from 'kovan-component/PickerRow';
import { confirm, sendChange } from 'kovan-state/alerts';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { ignoreFailure } from 'kovan-util/failure';
import { toYuanWithFen } from 'kovan-util/money';
import { telOrMobileFormat } from 'kovan-util/phone';
import { CardPage, Group } from '@/components/form/FormPage';
import { useLeave } from '@/components/screen/useLeave';
import { reloadManualOrders, wireBindService } from '@/stores/restringing/wireBindService';
import { venueIdOf } from '@/stores/venueParams';
import { formFields, takeTimeText } from './fields';

/** A restringing order that was entered by hand. It can't be changed, only deleted. */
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
    const orderRef = { id: order.id, stadium_id: venueIdOf(order) };
    await sendChange('restringing.removeOrder', {
      send: () => wireBindService.postWireBillDelete(orderRef),
      successText: '提交成功',
      reload: reloadManualOrders,
    });
    leave();
  }

  return (
    <CardPage bottomBar={<BottomBar kind="danger" text="删除" onPress={() => ignoreFailure(remove())} />}>
      <Group>
        {formFields.map(({ field, label, unit = '' }) => (
          <PickerField key={field} label={label} placeholder="" value={`${values[field] ?? ''}${unit}`} />
        ))}
      </Group>
    </CardPage>
  );
}
