import { toastInfo } from 'kovan-state/toast';
import { createStyle } from 'kovan-style/style';
import { ignoreFailure } from 'kovan-util/failure';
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

/**
 * Strips the text down to a number with at most two decimals. An amount in yuan with a third decimal would be
 * rounded without the manager noticing.
 */
export const formatDecimal = (text: string) =>
  /^\d*(\.\d{0,2})?/.exec(withPoint(text).replace(/[^\d.]/g, ''))![0];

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
        format={formatDecimal}
        onChange={setText}
        onSubmitEditing={confirm}
      />
    </DialogCard>
  );
}

/** Asks for a number when the event `eventName` is emitted. An empty input means 0. */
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

/** Asks for a number. Resolves to 0 for an empty input, and to `undefined` if the dialog was cancelled. */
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
  /** Whether the text may have several lines. */
  isMultiline?: boolean;
  /** Whether the text may be empty. */
  allowsEmpty?: boolean;
  /** Saves the text, and must show its own errors. The dialog stays open until saving succeeds. */
  save?: (text: string) => Promise<unknown>;
}

function TextDialog({ answer, save, ...question }: TextQuestion & { answer: (text?: string) => void }) {
  const { title, start = '', placeholder, isMultiline, allowsEmpty } = question;
  const [text, setText] = useState(start);
  const cancel = () => answer();
  const missing = !text && !allowsEmpty && placeholder;
  const confirm = () => {
    if (missing) toastInfo(missing);
    else ignoreFailure(Promise.resolve(save?.(text)).then(() => answer(text)));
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
          selectTextOnFocus={!isMultiline}
          defaultValue={text}
          onChange={setText}
          wrapStyle={styles.line}
          {...(isMultiline
            ? { multiline: true, submitBehavior: 'newline', returnKeyType: 'default', style: styles.text }
            : { onSubmitEditing: confirm })}
        />
      </DialogCard>
    </Popup>
  );
}

/** Asks the user to type some text. Resolves to `undefined` if the dialog was cancelled. */
export const askText = (question: TextQuestion) =>
  ask<string>((answer) => <TextDialog {...question} answer={answer} />);
