import { Card, Column } from 'kovan-component/layout';
import { FailureBar, Skeleton } from 'kovan-component/states';
import { HourBetween } from 'kovan-stadium/components/HourBetween';
import { Toast } from 'kovan-stadium/components/Toast';
import { Week } from 'kovan-stadium/components/Week';
import { STATE_FAILED } from 'kovan-stadium/slot';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { SegmentedControl } from '../SegmentedControl';
import { Grounds } from './Grounds';
import type { Preview } from './Preview';
import type { PreviewTime } from './PreviewTime';

const styles = createStyle({
  card: { paddingHorizontal: 16, paddingVertical: 8, marginBottom: 16 },
  failure: { height: 116, borderRadius: 16 },
  tip: { bottom: 148 },
});

const Hours = observer(({ time }: { time: PreviewTime }) => {
  const { hour_state, src_data, start_time, end_time } = time.view;
  const shownHour = useRef('');
  // Shows an error instead of the slots: a day that failed to load has slots, too, and all of them would look
  // taken.
  if (hour_state === STATE_FAILED)
    return <FailureBar text="加载失败，点此重试" style={styles.failure} onRetry={() => time.refresh()} />;
  if (!src_data.length) return <Skeleton width={686} height={116} />;
  return (
    <HourBetween
      shownHour={shownHour}
      srcData={src_data}
      startTime={start_time}
      endTime={end_time}
      onStart={(slot) => time.tapStart(slot)}
      onEnd={(slot) => time.tapEnd(slot)}
    />
  );
});

/** Controls for choosing the booking mode, the day and the time. */
export const PreviewChoice = observer(({ preview }: { preview: Preview }) => {
  const { modes, mode } = preview;
  const { time } = mode;
  // biome-ignore lint/correctness/useExhaustiveDependencies: a change of the prices may bring the second mode
  useEffect(() => void preview.load(), [preview, modes.length]);
  return (
    <>
      {modes.length > 1 && (
        <Column style={styles.ptb8}>
          <SegmentedControl
            label="订场方式"
            options={modes}
            current={mode}
            onPress={(one) => preview.choose(one)}
          />
        </Column>
      )}
      <Week
        itemSelectedWidth={76}
        selectedWeekFontSize={30}
        data={time.dates.dates}
        date={time.view.date}
        onSelect={(day) => time.tapDay(day)}
      />
      <Hours key={mode.label} time={time} />
    </>
  );
});

export const PreviewPanel = ({ preview }: { preview: Preview }) => (
  <Card color="white" style={styles.card}>
    <PreviewChoice preview={preview} />
    <Grounds preview={preview} />
  </Card>
);

/** A hint that floats over the page until the start and the end are chosen. */
export const PreviewTip = observer(({ preview }: { preview: Preview }) => {
  const { view, engine } = preview.mode.time;
  const visible = !view.isWaiting && !view.hasFailed && engine.showToast();
  return <Toast visible={visible} text={engine.getToastText()} style={styles.tip} />;
});
