import { OutlineButton } from 'kovan-component/ActionButton';
import { CustomItem } from 'kovan-component/item';
import { Column } from 'kovan-component/layout';
import { PickerRow } from 'kovan-component/PickerRow';
import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import type { DisableTime } from '@/stores/members/cardKind';
import { askPeriod } from './DisableTimeDialog';
import type { OfCard } from './kindFields';
import { UnuseTimeItemView } from './UnuseTimeItemView';

/** The card's own unusable periods, and below them those in which the venue is closed to it. */
export const UnusablePeriods = observer(({ card }: OfCard) => {
  const own = card.data.disable_time;
  const closed = rootStore.stadiumVipSetting.getDisableBusinessTimeArr(card.data) ?? [];
  const keep = card.setAttr('disable_time');

  async function add() {
    const period = await askPeriod();
    if (period) keep([period, ...card.data.disable_time]);
  }

  async function edit(old: DisableTime) {
    const period = await askPeriod(old);
    if (period) keep(card.data.disable_time.map((other) => (other === old ? period : other)));
  }

  async function remove(old: DisableTime) {
    if (await confirm({ title: '确定删除该不可用时段设置?', danger: true }))
      keep(card.data.disable_time.filter((other) => other !== old));
  }

  if (!own.length && !closed.length)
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
      {own.map((period, at) => (
        <UnuseTimeItemView key={at} item={period} onEdit={() => edit(period)} onDel={() => remove(period)} />
      ))}
      {closed.map((period, at) => (
        <UnuseTimeItemView key={at} item={period} />
      ))}
      <Column height={2} color="underline" style={[styles.mlr32, styles.mt8]} />
    </>
  );
});
