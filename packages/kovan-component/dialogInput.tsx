import { Icons } from 'kovan-icon/Icons';
import { useState } from 'react';
import { DialogCenter } from './dialog';
import { DialogFooterButtons } from './dialogFooter';
import { useEventOverlay } from './eventOverlay';
import { ItemInput } from './itemInput';
import { Card, Center, SizedBox } from './layout';
import { Text } from './text';

interface NumberPanelProps {
  title?: string;
  defaultValue?: number;
  onChange?: (value: number) => void;
}

function NumberPanel({ title, defaultValue = 0, onChange, close }: NumberPanelProps & { close: () => void }) {
  const [value, setValue] = useState(defaultValue);
  const confirm = () => {
    onChange?.(value);
    close();
  };
  return (
    <Card
      zeroMargin
      full
      color="white"
      borderRadius={35}
      overflow="hidden"
      onStartShouldSetResponder={() => true}
    >
      <Center height={96}>
        <Text size={32} color="black" bold>
          {title}
        </Text>
      </Center>
      <SizedBox height={1} color="underline" />
      <ItemInput
        accessibilityLabel={title}
        keyboardType="numeric"
        defaultValue={value}
        onChange={(typed) => setValue((old) => (Number.isNaN(Number(typed)) ? old : Number(typed)))}
      >
        <Center width={60} height={60} accessibilityLabel="清空" onPress={() => setValue(0)}>
          <Icons name="close_circle" size={30} color="placeholder" />
        </Center>
      </ItemInput>
      <SizedBox height={36} />
      <DialogFooterButtons multi onConfirm={confirm} onCancel={close} />
    </Card>
  );
}

/** Asks for a number when "input_modal" is emitted. */
export function DialogInput(props: NumberPanelProps) {
  const { visible, close } = useEventOverlay('input_modal');
  return (
    <DialogCenter visible={visible} onCancel={close} width={718} padding={0}>
      <NumberPanel {...props} close={close} />
    </DialogCenter>
  );
}
