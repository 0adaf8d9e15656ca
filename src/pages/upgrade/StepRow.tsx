import { ActionButton, type ActionButtonProps } from 'kovan-component/ActionButton';
import { Line } from 'kovan-component/Line';
import { Card, Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { dayjs } from 'kovan-util/clock';
import { isZero } from 'kovan-util/date';
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { CardPage } from '@/components/form/FormPage';
import { itemState } from '@/stores/upgrade/upgradeItems';
import { StageHeader } from './StageHeader';

interface StepRowProps {
  title: string;
  /** Shown after the title, such as the platform's verdict or 待确认. */
  statusText?: string;
  isRejected?: boolean;
  /** Whether the upgrade has reached this step. */
  isActive: boolean;
  children?: ReactNode;
}

const styles = createStyle({
  card: { paddingHorizontal: 32, paddingTop: 32 },
  row: { paddingBottom: 48, gap: 16 },
  done: { minHeight: 88, gap: 12 },
  words: { flexShrink: 1 },
});

/** A step of the upgrade: its title, with information and buttons below. */
export const StepRow = ({ title, statusText, isRejected, isActive, children }: StepRowProps) => (
  <Column style={styles.row}>
    <Text bold size={32} lineHeight={46} color={isActive ? 'black' : 'text2'}>
      {title}
      {statusText ? (
        <Text bold size={32} color={isRejected ? 'danger' : 'text2'}>
          ：{statusText}
        </Text>
      ) : null}
    </Text>
    {children}
  </Column>
);

interface DateRowProps {
  /** Id of the upgrade step for which the platform sets a date. */
  id: number;
  isActive: boolean;
  /** Renders the content once the platform has set the date. */
  children: (date: string) => ReactNode;
}

/** A step that waits for the platform to set a date. */
export const DateRow = observer(({ id, isActive, children }: DateRowProps) => {
  const { item_name, customer_content: date } = rootStore.stadiumAIProject.getItem(id);
  return (
    <StepRow title={item_name} isActive={isActive} statusText={isActive && !date ? '待确认' : undefined}>
      {date ? children(date) : null}
    </StepRow>
  );
});

interface ConfirmButtonProps extends Pick<ActionButtonProps, 'busy' | 'disabled' | 'onDisabledPress'> {
  /** Id of the upgrade step that the manager confirms. */
  id: number;
  isDone?: boolean;
  /** Whether the upgrade has reached this step. */
  isActive?: boolean;
  text?: string;
  doneText?: string;
  /** Replaces the default action, which confirms the step. */
  onPress?: () => unknown;
  /** Called when the manager taps the confirmed step to see its content again. */
  onView?: () => unknown;
}

/**
 * Button for confirming a step. Once the step is confirmed, the time of the confirmation is shown instead.
 */
export const ConfirmButton = observer(({ id, isActive = true, ...props }: ConfirmButtonProps) => {
  const { confirmStep, getItem, isConfirming } = rootStore.stadiumAIProject;
  const item = getItem(id);
  const { isDone = itemState(item) === 'submitted', text = '确认', doneText = '已确认', onView } = props;
  const { busy = isConfirming(id), disabled, onDisabledPress, onPress = () => confirmStep(id) } = props;
  if (!isDone)
    return (
      <ActionButton
        kind={isActive ? 'main' : 'outline'}
        height={88}
        size={34}
        busy={busy}
        disabled={disabled}
        onDisabledPress={onDisabledPress}
        onPress={onPress}
      >
        {text}
      </ActionButton>
    );
  const time = item.user_confirm_time;
  return (
    <Row centerV style={styles.done} onPress={onView}>
      <Icons name="checked" size={36} color="success" />
      <Text size={28} lineHeight={40} color="success" style={styles.words}>
        {doneText}
        {isZero(time) ? null : (
          <Text size={24} color="text2">
            （{dayjs(time).format('YYYY年MM月DD日 HH:mm:ss')} 确认）
          </Text>
        )}
      </Text>
      {onView && <Icons name="arrow_right" size={28} color="hint" />}
    </Row>
  );
});

interface StagePageProps {
  index: number;
  /** The steps from top to bottom. `checked` is true once a step is done. */
  steps: { checked: boolean; row: ReactNode }[];
}

/** The page of one stage of the upgrade, with the list of its steps. */
export const StagePage = ({ index, steps }: StagePageProps) => (
  <CardPage>
    <StageHeader index={index} />
    <Card color="white" style={styles.card}>
      <Line menus={steps} spaceWidth={24} renderContent={({ row }) => row} />
    </Card>
  </CardPage>
);
