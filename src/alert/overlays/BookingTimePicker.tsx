import { Column } from 'kovan-component/layout';
import { Popup } from 'kovan-component/Popup';
import { LoadingOrError } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { HourBetween } from 'kovan-stadium/components/HourBetween';
import { Stadium } from 'kovan-stadium/engines';
import { type SlotEntry, STATE_SUCCEED } from 'kovan-stadium/slot';
import { rootStore } from 'kovan-state/rootStore';
import { useRequest } from 'kovan-state/useRequest';
import { styles } from 'kovan-style/style';
import { networkBusyText } from 'kovan-util/apiResult';
import { Failure, markHandled } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';

async function slotsOf(day: string) {
  const engine = new Stadium().setStadiumId(rootStore.stadium.info.id).setDate(day);
  await engine.fetchCanUseHours();
  if (engine.hour_state !== STATE_SUCCEED) throw new Failure(networkBusyText);
  return { data: engine.src_data };
}

/**
 * Picks a booking's start and end on the chosen day. Stays open if no court is free for the entire period.
 */
export default observer(() => {
  const { bookingDateStadium: dates } = rootStore;
  const { date } = dates.date;
  const { data: slots, failure, reload } = useRequest(() => slotsOf(date), [date]);
  const [start, setStart] = useState<SlotEntry>();
  const { top, opacity } = dates.config;

  const choose = (end: SlotEntry) => {
    if (!start) return;
    dates.onPickerChangeHour(start.hour, 0);
    markHandled(dates.onChangeHourDuration(end.hour - start.hour).then(dates.hide));
  };
  const title = start ? '请选择结束时间' : '请选择开始时间';
  return (
    <Popup visible label={title} overlayOpacity={opacity} onOutside={dates.hide} onCancel={dates.hide}>
      <Column full color="white" padding={32} style={{ marginTop: top, marginBottom: 'auto' }}>
        <Text bold size={32} color="black" style={styles.mb16}>
          {title}
        </Text>
        {slots && (
          <HourBetween srcData={slots} startTime={start?.date_time} onStart={setStart} onEnd={choose} />
        )}
        {!slots && <LoadingOrError failure={failure} onRetry={reload} />}
      </Column>
    </Popup>
  );
});
