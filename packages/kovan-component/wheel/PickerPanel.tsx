import { turned } from 'kovan-state/picker/columns';
import type { Wheels } from 'kovan-state/stores/picker';
import { createStyle } from 'kovan-style/style';
import { useState } from 'react';
import { SafeAreaView } from 'react-native-safe-area-context';
import { Column, Row } from '../layout';
import { Text } from '../text';
import { WheelPicker } from './WheelPicker';

const sheet = createStyle({
  panel: { position: 'absolute', left: 0, right: 0, bottom: 0, boxShadow: '0 -2px 12px rgba(0, 0, 0, 0.15)' },
  wheel: { height: 400, width: '100%' },
  title: { flexShrink: 1 },
});

interface PickerPanelProps {
  wheels: Wheels;
  onCancel: () => void;
}

/** Wheels side by side at the foot of the screen, with the buttons above them. */
export function PickerPanel({
  wheels: { title, columns, positions: start, choose },
  onCancel,
}: PickerPanelProps) {
  const [positions, setPositions] = useState(start);
  return (
    <Column color="white" style={sheet.panel}>
      <Row height={96} centerV spread bbcolor="underline" style={sheet.bwb1}>
        <Text size={32} color="placeholder" style={sheet.p32} onPress={onCancel}>
          取消
        </Text>
        <Text size={32} color="black" numberOfLines={1} style={sheet.title}>
          {title}
        </Text>
        <Text size={32} color="brand" style={sheet.p32} onPress={() => choose(positions)}>
          确定
        </Text>
      </Row>
      <Row style={sheet.plr16}>
        {columns.texts(positions).map((texts, at) => (
          <Column key={at} flex>
            <WheelPicker
              renderIndicator
              data={texts}
              selectedItemPosition={positions[at]}
              selectedItemTextColor="black"
              onItemSelected={({ position }) => setPositions((now) => turned(columns, now, at, position))}
              style={sheet.wheel}
            />
          </Column>
        ))}
      </Row>
      <SafeAreaView edges={['bottom']} style={sheet.pb32} />
    </Column>
  );
}
