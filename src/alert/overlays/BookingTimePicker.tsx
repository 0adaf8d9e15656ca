import { Column } from 'kovan-component/layout';
import { Popup } from 'kovan-component/Popup';
import { Awaiting } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { HourBetween } from 'kovan-stadium/components/HourBetween';
import { Stadium } from 'kovan-stadium/engines';
import { type SlotEntry, STATE_SUCCEED } from 'kovan-stadium/slot';
import { rootStore } from 'kovan-state/rootStore';
import { useAnswer } from 'kovan-state/useAnswer';
import { styles } from 'kovan-style/style';
import { networkBusyText } from 'kovan-util/apiResult';
import { Failure, handled } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';

async function slotsOf(day: string) {
  const engine = new Stadium().setStadiumId(rootStore.stadium.info.id).setDate(day);
  await engine.fetchCanUseHours();
  if (engine.hour_state !== STATE_SUCCEED) throw new Failure(networkBusyText);
  return { data: engine.src_data };
}

/** Chooses start and end on the day that is being booked. It stays when no ground is free for so long. */
export default observer(() => {
  const { bookingDateStadium: dates } = rootStore;
  const { date } = dates.date;
  const { data: slots, failure, reload } = useAnswer(() => slotsOf(date), [date]);
  const [start, setStart] = useState<SlotEntry>();
  const { top, opacity } = dates.config;

  const choose = (end: SlotEntry) => {
    if (!start) return;
    dates.onPickerChangeHour(start.hour, 0);
    handled(dates.onChangeHourDuration(end.hour - start.hour).then(dates.hide));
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
        {!slots && <Awaiting failure={failure} onRetry={reload} />}
      </Column>
    </Popup>
  );
});
