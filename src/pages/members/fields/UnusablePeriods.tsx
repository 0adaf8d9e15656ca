import { OutlineButton } from 'kovan-component/ActionButton';
import { CustomItem } from 'kovan-component/item';
import { Column } from 'kovan-component/layout';
import { PickerRow } from 'kovan-component/PickerRow';
import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import type { DisableTime } from '@/stores/members/cardKind';
import { pickPeriod } from './DisableTimeDialog';
import type { CardFieldProps } from './kindFields';
import { UnuseTimeItemView } from './UnuseTimeItemView';

/**
 * The periods in which the card can't be used: its own, followed by the venue's closing times if they apply
 * to the card.
 */
export const UnusablePeriods = observer(({ card }: CardFieldProps) => {
  const cardPeriods = card.data.disable_time;
  const closedPeriods = rootStore.stadiumVipSetting.getDisableBusinessTimeArr(card.data) ?? [];
  const setPeriods = card.setAttr('disable_time');

  async function add() {
    const period = await pickPeriod();
    if (period) setPeriods([period, ...card.data.disable_time]);
  }

  async function edit(old: DisableTime) {
    const period = await pickPeriod(old);
    if (period) setPeriods(card.data.disable_time.map((other) => (other === old ? period : other)));
  }

  async function remove(old: DisableTime) {
    if (await confirm({ title: '确定删除该不可用时段设置?', danger: true }))
      setPeriods(card.data.disable_time.filter((other) => other !== old));
  }

  if (!cardPeriods.length && !closedPeriods.length)
    return <PickerRow divide label="不可用时段" placeholder="请添加不可用时段" onPress={add} />;
  return (
    <>
      <CustomItem
        label="不可用时段"
        next={
          <OutlineButton small onPress={add}>
            继续添加
          </OutlineButton>
        }
      />
      {cardPeriods.map((period, at) => (
        <UnuseTimeItemView key={at} item={period} onEdit={() => edit(period)} onDel={() => remove(period)} />
      ))}
      {closedPeriods.map((period, at) => (
        <UnuseTimeItemView key={at} item={period} />
      ))}
      <Column height={2} color="underline" style={[styles.mlr32, styles.mt8]} />
    </>
  );
});
