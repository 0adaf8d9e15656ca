import { ask } from 'kovan-component/ask';
import { Choice } from 'kovan-component/Choice';
import { DialogCard } from 'kovan-component/DialogCard';
import { DialogFooterButtons } from 'kovan-component/dialogFooter';
import { Column, Positioned, Row } from 'kovan-component/layout';
import { Popup } from 'kovan-component/Popup';
import { Text } from 'kovan-component/text';
import { WheelPicker } from 'kovan-component/wheel/WheelPicker';
import { dismissKeyboard } from 'kovan-platform/keyboard';
import { toastInfo } from 'kovan-state/toast';
import { createStyle } from 'kovan-style/style';
import { weekList } from 'kovan-util/weekUtil';
import { observer } from 'mobx-react-lite';
import type { DisableTime } from '@/stores/members/cardKind';
import { DisableTimeRule, type TimePart } from '@/stores/members/DisableTimeRule';

const hours = Array.from({ length: 24 }, (_, hour) => String(hour).padStart(2, '0'));
const minutes = ['00', '30'];

const ends = [
  { label: '开始时间', hour: 'start_hour', minute: 'start_min' },
  { label: '结束时间', hour: 'end_hour', minute: 'end_min' },
] as const;

const styles = createStyle({
  days: { columnGap: 16, marginTop: 8 },
  times: { gap: 32, marginTop: 24 },
  wheel: { flex: 1, width: 'auto', height: 264 },
  band: { top: 88, left: 0, right: 0 },
});

interface Props {
  title: string;
  rule: DisableTimeRule;
  onAnswer: (period?: DisableTime) => void;
}

const DisableTimeDialog = observer(({ title, rule, onAnswer }: Props) => {
  const cancel = () => onAnswer();
  const confirm = () => (rule.fault ? toastInfo(rule.fault) : onAnswer(rule.period));
  const wheel = (part: TimePart, data: string[], name: string) => (
    <WheelPicker
      accessibilityLabel={name}
      data={data}
      visibleItemCount={3}
      selectedItemPosition={Math.max(0, data.indexOf(rule.time[part].padStart(2, '0')))}
      onItemSelected={({ position }) => rule.setTime(part, data[position])}
      style={styles.wheel}
    />
  );
  return (
    <Popup visible label={title} onCancel={cancel}>
      <DialogCard title={title} footer={<DialogFooterButtons multi onConfirm={confirm} onCancel={cancel} />}>
        <Text size={28} color="text2" style={styles.mt16}>
          每周重复
        </Text>
        <Row wrap role="group" aria-label="每周重复" style={styles.days}>
          {weekList.map(({ label }, at) => (
            <Choice
              key={label}
              multiple
              width={126}
              checked={rule.weeks.includes(at + 1)}
              onPress={() => rule.toggleDay(at + 1)}
            >
              {label}
            </Choice>
          ))}
        </Row>
        <Row style={styles.times}>
          {ends.map(({ label, hour, minute }) => (
            <Column key={label} flex>
              <Text center size={28} color="text2">
                {label}
              </Text>
              <Row centerV>
                <Positioned height={88} borderRadius={16} color="bg" style={styles.band} />
                {wheel(hour, hours, `${label} 时`)}
                <Text bold size={36} color="black">
                  :
                </Text>
                {wheel(minute, minutes, `${label} 分`)}
              </Row>
            </Column>
          ))}
        </Row>
      </DialogCard>
    </Popup>
  );
});

/** A new period, or the given one changed; nothing when the dialog was cancelled. */
export function askPeriod(period?: DisableTime) {
  dismissKeyboard();
  const title = period ? '修改不可用时段' : '选择不可用时段';
  return ask<DisableTime>((answer) => (
    <DisableTimeDialog title={title} rule={new DisableTimeRule(period)} onAnswer={answer} />
  ));
}
