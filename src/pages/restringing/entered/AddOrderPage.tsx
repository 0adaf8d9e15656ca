import { ItemInput } from 'kovan-component/itemInput';
import { PickerField } from 'kovan-component/PickerRow';
import { confirm } from 'kovan-state/alerts';
import type { ScreenProps } from 'kovan-state/navigator';
import { RecordForm } from 'kovan-state/RecordForm';
import { newRowGuard } from 'kovan-state/repeatGuard';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { now } from 'kovan-util/clock';
import { isZeroDate } from 'kovan-util/date';
import { ignoreFailure } from 'kovan-util/failure';
import { typedYuanToFen } from 'kovan-util/money';
import { filter } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { FormPage, Group } from '@/components/form/FormPage';
import { doneKeyProps, useForm } from '@/components/form/useForm';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import {
  reloadManualOrders,
  type WireBillOrder,
  wireBindService,
} from '@/stores/restringing/wireBindService';
import { blank, formFields, rules, takeTimeText, type WireBillForm } from './fields';

const question = {
  title: '是否提交设置？',
  contentText: '提交后不能修改',
  contentColor: 'text2',
  confirmText: '确认提交',
  cancelText: '返回核对',
};

async function add(form: RecordForm<WireBillForm>) {
  const { money, mobile, ...texts } = form.data;
  const { venue: stadium_id } = currentScope();
  const order = { ...texts, money: typedYuanToFen(money), mobile: filter(mobile), stadium_id };
  const matches = (row: WireBillOrder) =>
    (['mobile', 'wire_name', 'size', 'remark'] as const).every((name) => String(row[name]) === order[name]) &&
    takeTimeText(row.take_time) === takeTimeText(order.take_time);
  await form.sendChange<unknown>('save', {
    send: () => wireBindService.postWireBillAdd(order),
    successText: '提交成功',
    reload: reloadManualOrders,
    repeatGuard: {
      key: `restringing order ${stadium_id}`,
      action: '提交',
      shownIn: '绑线订单',
      ...newRowGuard(async () => (await wireBindService.getWireBillList({ stadium_id })).data ?? {}, matches),
    },
  });
}

/** Form for entering a restringing order by hand. */
export default observer(function AddOrderPage({ navigation }: ScreenProps) {
  const [order] = useState(() => new RecordForm(blank));
  const { data, setAttr } = order;
  const leave = useLeaveQuestion(navigation, () => order.isChanged);

  async function pickTime() {
    const tomorrow = now().add(1, 'day').format('YYYY-MM-DD HH:mm:ss');
    const defaultValue = isZeroDate(data.take_time) ? tomorrow : data.take_time;
    const picked = await ignoreFailure(
      rootStore.picker.datetime({ defaultValue, enableString: true, fromYear: now().year() }),
    );
    if (picked) setAttr('take_time')(picked);
  }

  async function send() {
    if (!(await confirm(question))) return;
    await add(order);
    leave();
  }

  const form = useForm(order, { rules, send, pickers: { take_time: pickTime } });
  return (
    <FormPage form={form} button="确定">
      <Group>
        {formFields.map(({ field, unit, ...line }, at) => {
          const next = formFields[at + 1]?.field;
          return field === 'take_time' ? (
            <PickerField key={field} {...line} value={takeTimeText(data.take_time)} onPress={pickTime} />
          ) : (
            <ItemInput
              key={field}
              {...form.field(field, next)}
              {...(next === 'take_time' && doneKeyProps)}
              {...line}
              suffix={unit}
            />
          );
        })}
      </Group>
    </FormPage>
  );
});
