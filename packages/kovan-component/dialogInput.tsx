import { useState } from 'react';
import { ask } from './ask';
import { DialogCard } from './DialogCard';
import { DialogFooterButtons } from './dialogFooter';
import { useEventOverlay } from './eventOverlay';
import { ItemInput } from './itemInput';
import { Popup } from './Popup';

interface NumberPanelProps {
  title?: string;
  defaultValue?: number;
  onChange?: (value: number) => void;
}

/** Two decimals at most: a third would be rounded away behind the back of whoever types yuan. */
export const decimal = (text: string) => /^\d*(\.\d{0,2})?/.exec(text.replace(/[^\d.]/g, ''))![0];

function NumberPanel({ title, defaultValue = 0, onChange, close }: NumberPanelProps & { close: () => void }) {
  const [text, setText] = useState(String(defaultValue));
  const confirm = () => {
    onChange?.(Number(text) || 0);
    close();
  };
  return (
    <DialogCard title={title} footer={<DialogFooterButtons multi onConfirm={confirm} onCancel={close} />}>
      <ItemInput
        accessibilityLabel={title}
        keyboardType="decimal-pad"
        clearable="always"
        autoFocus
        selectTextOnFocus
        defaultValue={text}
        format={decimal}
        onChange={setText}
        onSubmitEditing={confirm}
      />
    </DialogCard>
  );
}

/** Asks for a number when its event is emitted; an empty text is 0. */
export function DialogInput({
  eventName = 'input_modal',
  ...props
}: NumberPanelProps & { eventName?: string }) {
  const { visible, close } = useEventOverlay(eventName);
  return (
    <Popup visible={visible} label={props.title} onOutside={close} onCancel={close}>
      <NumberPanel {...props} close={close} />
    </Popup>
  );
}

/** The number that was typed, an empty text as 0; nothing when the dialog was cancelled. */
export const askNumber = (title: string, start = 0) =>
  ask<number>((answer) => {
    const cancel = () => answer();
    return (
      <Popup visible label={title} onOutside={cancel} onCancel={cancel}>
        <NumberPanel title={title} defaultValue={start} onChange={answer} close={cancel} />
      </Popup>
    );
  });
