import { ask } from 'kovan-component/ask';
import { DialogCard } from 'kovan-component/DialogCard';
import { DialogFooterButtons } from 'kovan-component/dialogFooter';
import { Row } from 'kovan-component/layout';
import { Popup } from 'kovan-component/Popup';
import { dismissKeyboard } from 'kovan-platform/keyboard';
import { createStyle } from 'kovan-style/style';
import { formatNumber } from 'kovan-util/number';
import { observer } from 'mobx-react-lite';
import { HourMin, WeekChoices } from '@/components/form/weekTimes';
import type { DisableTime } from '@/stores/members/cardKind';
import { DisableTimeRule } from '@/stores/members/DisableTimeRule';

const minutes = ['00', '30'];

const timeFields = [
  { label: '开始时间', hour: 'start_hour', minute: 'start_min' },
  { label: '结束时间', hour: 'end_hour', minute: 'end_min' },
] as const;

const styles = createStyle({ times: { gap: 32, marginTop: 24 } });

interface Props {
  title: string;
  rule: DisableTimeRule;
  onAnswer: (period?: DisableTime) => void;
}

const DisableTimeDialog = observer(({ title, rule, onAnswer }: Props) => {
  const cancel = () => onAnswer();
  const footer = (
    <DialogFooterButtons
      multi
      missing={rule.fault}
      onConfirm={() => onAnswer(rule.period)}
      onCancel={cancel}
    />
  );
  return (
    <Popup visible label={title} onCancel={cancel}>
      <DialogCard title={title} footer={footer}>
        <WeekChoices
          label="每周重复"
          isChosen={(day) => rule.weeks.includes(day || 7)}
          onToggle={(day) => rule.toggleDay(day || 7)}
        />
        <Row style={styles.times}>
          {timeFields.map(({ label, hour, minute }) => (
            <HourMin
              key={label}
              label={label}
              minutes={minutes}
              hour={Number(rule.time[hour])}
              minute={Math.max(0, minutes.indexOf(rule.time[minute].padStart(2, '0')))}
              onHourSelect={(at) => rule.setTime(hour, String(formatNumber(at)))}
              onMinuteSelect={(at) => rule.setTime(minute, minutes[at])}
            />
          ))}
        </Row>
      </DialogCard>
    </Popup>
  );
});

/**
 * Opens a dialog to choose a new period in which the card can't be used, or to edit `period`. Resolves to
 * `undefined` if it is cancelled.
 */
export function pickPeriod(period?: DisableTime) {
  dismissKeyboard();
  const title = period ? '修改不可用时段' : '选择不可用时段';
  return ask<DisableTime>((answer) => (
    <DisableTimeDialog title={title} rule={new DisableTimeRule(period)} onAnswer={answer} />
  ));
}
