import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Week, type WeekHandle } from 'kovan-component/week';
import { WeekModal } from 'kovan-component/weekModal';
import { getWeekDayStrArr } from 'kovan-util/weekUtil';
import { useRef, useState } from 'react';

export function WeekDays() {
  const [days, setDays] = useState([1, 3, 0]);
  const week = useRef<WeekHandle>(null);
  return (
    <Column>
      <Row spread>
        <Text size={28}>每周重复: 周{getWeekDayStrArr(days).join('、')}</Text>
        <Text size={28} color="orange" onPress={() => week.current?.onAllSelected()}>
          全选/不选
        </Text>
        <Text size={28} color="orange" onPress={() => WeekModal.open(setDays, days)}>
          弹出选择
        </Text>
      </Row>
      <Week ref={week} checked={days} onSelect={setDays} onAllSelected={setDays} lastShowLine={false} />
      <WeekModal />
    </Column>
  );
}
