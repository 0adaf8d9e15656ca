import { selectInColumn } from 'kovan-state/picker/columns';
import type { Wheels } from 'kovan-state/stores/picker';
import { createStyle } from 'kovan-style/style';
import { useState } from 'react';
import { Column, Positioned, Row } from '../layout';
import { SheetPanel } from '../Sheet';
import { WheelPicker } from './WheelPicker';

const sheet = createStyle({
  wheel: { height: 440, width: '100%' },
  band: { top: 176, left: 32, right: 32 },
});

interface PickerPanelProps {
  wheels: Wheels;
  onCancel: () => void;
}

/** Picker wheels side by side at the bottom of the screen, with buttons above them. */
export function PickerPanel({
  wheels: { title, columns, positions: start, choose },
  onCancel,
}: PickerPanelProps) {
  const [positions, setPositions] = useState(start);
  return (
    <SheetPanel title={title} scrollable={false} onClose={onCancel} onConfirm={() => choose(positions)}>
      <Row style={sheet.plr32}>
        <Positioned height={88} borderRadius={16} color="bg" style={sheet.band} />
        {columns.optionsFor(positions).map((texts, at) => (
          <Column key={at} flex>
            <WheelPicker
              accessibilityLabel={`${title || '请选择'} ${at + 1}`}
              data={texts}
              selectedItemPosition={positions[at]}
              onItemSelected={({ position }) =>
                setPositions((now) => selectInColumn(columns, now, at, position))
              }
              style={sheet.wheel}
            />
          </Column>
        ))}
      </Row>
    </SheetPanel>
  );
}
