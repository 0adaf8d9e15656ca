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

const decimal = (text: string) => /^\d*\.?\d*/.exec(text.replace(/[^\d.]/g, ''))![0];

function NumberPanel({ title, defaultValue = 0, onChange, close }: NumberPanelProps & { close: () => void }) {
  const [text, setText] = useState(String(defaultValue));
  const confirm = () => {
    onChange?.(Number(text) || 0);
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
        keyboardType="decimal-pad"
        autoFocus
        selectTextOnFocus
        defaultValue={text}
        format={decimal}
        onChange={setText}
        onSubmitEditing={confirm}
      >
        <Center width={60} height={60} accessibilityLabel="清空" onPress={() => setText('')}>
          <Icons name="close_circle" size={30} color="placeholder" />
        </Center>
      </ItemInput>
      <SizedBox height={36} />
      <DialogFooterButtons multi onConfirm={confirm} onCancel={close} />
    </Card>
  );
}

/** Asks for a number when its event is emitted; an empty text is 0. */
export function DialogInput({
  eventName = 'input_modal',
  ...props
}: NumberPanelProps & { eventName?: string }) {
  const { visible, close } = useEventOverlay(eventName);
  return (
    <DialogCenter visible={visible} onPress={close} onCancel={close} width={718} padding={0}>
      <NumberPanel {...props} close={close} />
    </DialogCenter>
  );
}
