import { toastInfo } from 'kovan-state/toast';
import { createStyle } from 'kovan-style/style';
import { quietly } from 'kovan-util/failure';
import { withPoint } from 'kovan-util/number';
import { useState } from 'react';
import { ask } from './ask';
import { DialogCard } from './DialogCard';
import { DialogFooterButtons } from './dialogFooter';
import { useEventOverlay } from './eventOverlay';
import { ItemInput } from './itemInput';
import { Popup } from './Popup';

const styles = createStyle({
  line: { paddingHorizontal: 0 },
  text: { height: 320, paddingVertical: 16, textAlignVertical: 'top' },
});

interface NumberPanelProps {
  title?: string;
  defaultValue?: number;
  onChange?: (value: number) => void;
}

/** Two decimals at most: a third would be rounded away behind the back of whoever types yuan. */
export const decimal = (text: string) => /^\d*(\.\d{0,2})?/.exec(withPoint(text).replace(/[^\d.]/g, ''))![0];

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

interface TextQuestion {
  title: string;
  start?: string;
  placeholder: string;
  /** Several lines. */
  isLong?: boolean;
  /** An empty text is an answer too. */
  mayBeEmpty?: boolean;
  /** Tells its own failure. The dialog stays until it succeeds. */
  save?: (text: string) => Promise<unknown>;
}

function TextDialog({ answer, save, ...question }: TextQuestion & { answer: (text?: string) => void }) {
  const { title, start = '', placeholder, isLong, mayBeEmpty } = question;
  const [text, setText] = useState(start);
  const cancel = () => answer();
  const missing = !text && !mayBeEmpty && placeholder;
  const confirm = () => {
    if (missing) toastInfo(missing);
    else quietly(Promise.resolve(save?.(text)).then(() => answer(text)));
  };
  return (
    <Popup visible label={title} onCancel={cancel}>
      <DialogCard
        title={title}
        footer={<DialogFooterButtons multi missing={missing} onConfirm={confirm} onCancel={cancel} />}
      >
        <ItemInput
          placeholder={placeholder}
          accessibilityLabel={title}
          autoFocus
          selectTextOnFocus={!isLong}
          defaultValue={text}
          onChange={setText}
          wrapStyle={styles.line}
          {...(isLong
            ? { multiline: true, submitBehavior: 'newline', returnKeyType: 'default', style: styles.text }
            : { onSubmitEditing: confirm })}
        />
      </DialogCard>
    </Popup>
  );
}

/** The text that was typed; nothing when the dialog was cancelled. */
export const askText = (question: TextQuestion) =>
  ask<string>((answer) => <TextDialog {...question} answer={answer} />);
