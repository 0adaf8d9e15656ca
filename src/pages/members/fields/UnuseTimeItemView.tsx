import { OutlineButton } from 'kovan-component/ActionButton';
import { IconButton } from 'kovan-component/IconButton';
import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { getWeekDayStrArr } from 'kovan-util/weekUtil';
import type { DisableTime } from '@/stores/members/cardKind';

const styles = createStyle({
  box: { marginHorizontal: 32, marginBottom: 16, paddingLeft: 24, paddingVertical: 16 },
});

interface Props {
  item: DisableTime;
  onEdit?: () => unknown;
  onDel?: () => unknown;
}

/** A period in which a card can't be used. It is grey and can't be edited while it isn't in force. */
export function UnuseTimeItemView({ item: { time_start, time_end, weeks, status }, onEdit, onDel }: Props) {
  const time = `${time_start}-${time_end}`;
  const color = status > 0 ? 'brandText' : 'text2';
  const isOpen = Number(status) === 1;
  return (
    <Row
      centerV
      role="group"
      aria-label={time}
      borderRadius={16}
      color={status > 0 ? 'chosen' : 'bg'}
      style={styles.box}
    >
      <Column flex style={styles.pr16}>
        <Text bold size={36} lineHeight={52} color={color}>
          {time}
        </Text>
        <Text size={26} lineHeight={38} color={color}>
          每周重复: 周{getWeekDayStrArr(weeks).join('、')}
        </Text>
      </Column>
      {isOpen && onEdit && (
        <OutlineButton small onPress={onEdit}>
          编辑
        </OutlineButton>
      )}
      {isOpen && onDel && <IconButton name="close_circle" accessibilityLabel="删除时段" onPress={onDel} />}
    </Row>
  );
}
