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

interface StageRowProps {
  title: string;
  /** Behind the title: what the platform says, or what it has yet to say. */
  mark?: string;
  isRejected?: boolean;
  /** Its turn has come. */
  isActive: boolean;
  children?: ReactNode;
}

const styles = createStyle({
  card: { paddingHorizontal: 32, paddingTop: 32 },
  row: { paddingBottom: 48, gap: 16 },
  done: { minHeight: 88, gap: 12 },
  words: { flexShrink: 1 },
});

/** A step of a stage: its title, and below it what there is to know and to do. */
export const StageRow = ({ title, mark, isRejected, isActive, children }: StageRowProps) => (
  <Column style={styles.row}>
    <Text bold size={32} lineHeight={46} color={isActive ? 'black' : 'text2'}>
      {title}
      {mark ? (
        <Text bold size={32} color={isRejected ? 'danger' : 'text2'}>
          ：{mark}
        </Text>
      ) : null}
    </Text>
    {children}
  </Column>
);

interface DateRowProps {
  /** Of the item whose date the platform sets. */
  id: number;
  isActive: boolean;
  /** Once there is a date. */
  children: (date: string) => ReactNode;
}

/** A step that waits for the platform to set a date. */
export const DateRow = observer(({ id, isActive, children }: DateRowProps) => {
  const { item_name, customer_content: date } = rootStore.stadiumAIProject.getItem(id);
  return (
    <StageRow title={item_name} isActive={isActive} mark={isActive && !date ? '待确认' : undefined}>
      {date ? children(date) : null}
    </StageRow>
  );
});

interface ConfirmButtonProps extends Pick<ActionButtonProps, 'busy' | 'disabled' | 'onDisabledPress'> {
  /** Of the item that the manager confirms. */
  id: number;
  isDone?: boolean;
  /** The step's turn has come. */
  isActive?: boolean;
  text?: string;
  doneText?: string;
  /** In the place of a plain confirmation. */
  onPress?: () => unknown;
  /** What was confirmed can be looked at again. */
  onView?: () => unknown;
}

/** The manager's part of a step. Once it is done, it says since when. */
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
  /** From top to bottom, with what is done already. */
  steps: { checked: boolean; row: ReactNode }[];
}

/** A stage that leads through its steps one after the other. */
export const StagePage = ({ index, steps }: StagePageProps) => (
  <CardPage>
    <StageHeader index={index} />
    <Card color="white" style={styles.card}>
      <Line menus={steps} spaceWidth={24} renderContent={({ row }) => row} />
    </Card>
  </CardPage>
);
