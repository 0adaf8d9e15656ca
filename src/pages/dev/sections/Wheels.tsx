import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { WheelPicker } from 'kovan-component/wheel/WheelPicker';
import {
  birthYear,
  monthRangePicker,
  pickerWithCustom,
  sexPicker,
  yearMonthPicker,
} from 'kovan-state/picker/pickers';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { months } from 'kovan-util/date';
import { loadRegions } from 'kovan-util/regionLazy';
import { useState } from 'react';

const hours = Array.from({ length: 24 }, (_, hour) => `${hour}:00`);

const samples: Record<string, () => Promise<unknown>> = {
  一列: () => rootStore.picker.pickerList(hours, 8),
  两列: () => rootStore.picker.pickerList([hours, hours], ['8:00', '22:00'], true),
  地区: async () => {
    const { getNames } = await loadRegions();
    return rootStore.picker.pickerList(getNames(), ['福建省', '厦门市', '思明区'], true);
  },
  日期: () => rootStore.picker.date({ enableString: true }),
  日期和时间: () => rootStore.picker.datetime({ enableString: true, fromYear: 2020 }),
  年月: () => yearMonthPicker.pickerWith(),
  性别: () => sexPicker.pickerWith(2),
  自定义: () => pickerWithCustom(1, months),
  出生年份: () => birthYear.pickerWith(2001),
  月份范围: () => monthRangePicker.pickerWith(months, 0, 2),
};

export function Wheels() {
  const [hour, setHour] = useState(5);
  const [answer, setAnswer] = useState('');
  const ask = (open: () => Promise<unknown>) =>
    open().then(
      (chosen) => setAnswer(JSON.stringify(chosen)),
      () => setAnswer('取消了'),
    );
  return (
    <Column>
      <Row centerV>
        <WheelPicker
          accessibilityLabel="开始时间"
          data={hours}
          selectedItemPosition={hour}
          onItemSelected={({ position }) => setHour(position)}
        />
        <Text size={32} onPress={() => setHour(2)}>
          {hours[hour]}，点我选 2:00
        </Text>
      </Row>
      <Row wrap>
        {Object.entries(samples).map(([name, open]) => (
          <Row
            key={name}
            color="bg"
            borderRadius={8}
            padding={20}
            style={styles.m8}
            onPress={() => ask(open)}
          >
            <Text size={28}>{name}</Text>
          </Row>
        ))}
      </Row>
      <Text size={28}>选择的结果：{answer}</Text>
    </Column>
  );
}
