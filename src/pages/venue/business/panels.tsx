import { MainButton } from 'kovan-component/ActionButton';
import { Box, Button } from 'kovan-component/Box';
import { Choice } from 'kovan-component/Choice';
import { floating } from 'kovan-component/DialogCard';
import { Popup } from 'kovan-component/Popup';
import { TextButton } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { Week } from 'kovan-component/week';
import { toastInfo } from 'kovan-state/toast';
import { createStyle } from 'kovan-style/style';
import { screenHeight } from 'kovan-style/units';
import { weekList } from 'kovan-util/weekUtil';
import { type ReactNode, useState } from 'react';
import { ScrollView } from 'react-native';
import { type Hours, HourWheels } from '@/components/form/HourWheels';
import type { GroundEntry } from '@/stores/venue/business/types';

const styles = createStyle({
  panel: { maxHeight: '94%', overflow: 'hidden' },
  cancel: { position: 'absolute', left: 32 },
  all: { position: 'absolute', right: 16, top: 4, paddingHorizontal: 16 },
  body: { flexGrow: 0, flexShrink: 1 },
  chips: { columnGap: 28, paddingLeft: 36 },
});

interface PanelProps<Value> {
  value: Value;
  /** Called with the value, or without one if cancelled. */
  onAnswer: (value?: Value) => void;
}

interface FrameProps<Value> extends PanelProps<Value> {
  title: string;
  button?: string;
  hidesCancel?: boolean;
  /** Shown to the right of the title. */
  action?: ReactNode;
  /** Why the value can't be confirmed. Disables the button. */
  invalidReason: string | false;
  children: ReactNode;
}

function PickerDialog<Value>({
  title,
  button = '确定',
  value,
  onAnswer,
  invalidReason,
  ...props
}: FrameProps<Value>) {
  const cancel = () => onAnswer();
  return (
    <Popup visible label={title} dialogAnimation="fade" onCancel={cancel}>
      <Box width={718} color="white" style={[floating, styles.panel]}>
        <Button
          center
          height={96}
          bcolor="underline"
          style={styles.bwb2}
          accessibilityLabel={`取消 ${title}`}
          onPress={cancel}
        >
          {!props.hidesCancel && (
            <Text size={32} color="text2" style={styles.cancel}>
              取消
            </Text>
          )}
          <Text bold size={34} color="black">
            {title}
          </Text>
        </Button>
        {props.action}
        {props.children}
        <Box padding={32}>
          <MainButton
            height={88}
            disabled={Boolean(invalidReason)}
            onDisabledPress={() => toastInfo(invalidReason || '')}
            onPress={() => onAnswer(value)}
          >
            {button}
          </MainButton>
        </Box>
      </Box>
    </Popup>
  );
}

interface AllButtonProps {
  all: number[];
  value: number[];
  onChange: (value: number[]) => void;
}

/** Selects all options, or none if all are selected. */
function SelectAllButton({ all, value, onChange }: AllButtonProps) {
  const hasAll = value.length === all.length;
  return (
    <TextButton size={32} style={styles.all} onPress={() => onChange(hasAll ? [] : all)}>
      {hasAll ? '不选' : '全选'}
    </TextButton>
  );
}

const allDays = weekList.map(({ value }) => value);

export function WeekPickerPanel({ value, onAnswer }: PanelProps<number[]>) {
  const [days, setDays] = useState(value);
  return (
    <PickerDialog
      title="选择星期"
      value={days}
      invalidReason={!days.length && '请选择“周期”'}
      action={<SelectAllButton all={allDays} value={days} onChange={setDays} />}
      onAnswer={onAnswer}
    >
      <ScrollView style={styles.body} alwaysBounceVertical={false}>
        <Week checked={days} onSelect={setDays} lastShowLine={false} />
      </ScrollView>
    </PickerDialog>
  );
}

export function TimePickerPanel({ value, onAnswer }: PanelProps<Hours>) {
  const [hours, setHours] = useState(value);
  const invalidReason = hours.hour_from >= hours.hour_to && '“开始时间”不能大于等于“结束时间”';
  return (
    <PickerDialog title="选择时间" value={hours} invalidReason={invalidReason} onAnswer={onAnswer}>
      <HourWheels value={hours} onChange={setHours} />
    </PickerDialog>
  );
}

/**
 * Returns the court's id, or 0 if the court was never saved. Only read-only forms show unsaved courts: other
 * forms save them before they can be chosen.
 */
export const groundIdOf = ({ id }: GroundEntry) => Number(id) || 0;

export function GroundPickerPanel({
  value,
  grounds,
  readOnly,
  onAnswer,
}: PanelProps<number[]> & { grounds: GroundEntry[]; readOnly?: boolean }) {
  const [ids, setIds] = useState(() => grounds.map(groundIdOf).filter((id) => value.includes(id)));
  const toggle = (id: number) =>
    setIds(ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id]);
  const invalidReason = !readOnly && !ids.length && '请选择“片场”';
  const form = readOnly
    ? { title: '片场', button: '关闭', hidesCancel: true }
    : {
        title: '选择片场',
        action: <SelectAllButton all={grounds.map(groundIdOf)} value={ids} onChange={setIds} />,
      };
  return (
    <PickerDialog {...form} value={ids} invalidReason={invalidReason} onAnswer={onAnswer}>
      <ScrollView
        tabIndex={readOnly ? 0 : undefined}
        style={[styles.body, styles.mt24, { maxHeight: (screenHeight * 3) / 5 }]}
        alwaysBounceVertical={false}
      >
        <Box row wrap style={styles.chips}>
          {grounds.map((ground, index) => (
            <Choice
              key={index}
              multiple
              width={140}
              checked={ids.includes(groundIdOf(ground))}
              disabled={readOnly}
              onPress={() => toggle(groundIdOf(ground))}
            >
              {ground.name}
            </Choice>
          ))}
        </Box>
      </ScrollView>
    </PickerDialog>
  );
}
