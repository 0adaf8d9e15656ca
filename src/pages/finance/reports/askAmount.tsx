import { ask } from 'kovan-component/ask';
import { DialogCard } from 'kovan-component/DialogCard';
import { DialogFooterButtons } from 'kovan-component/dialogFooter';
import { ItemInput } from 'kovan-component/itemInput';
import { Popup } from 'kovan-component/Popup';
import { Text } from 'kovan-component/text';
import { toastInfo } from 'kovan-state/toast';
import { styles } from 'kovan-style/style';
import { typedYuanToFen } from 'kovan-util/money';
import { useState } from 'react';

interface AmountQuestion {
  name?: string;
  tip?: string;
  unit?: string;
  /** Note below the input that says what the amount is used for. */
  note: string;
  /** Initial amount, used if nothing is typed. */
  start: string;
  /** Leaves the input empty at first, instead of showing `start`. */
  hidesStart?: boolean;
}

function AmountDialog({ answer, ...question }: AmountQuestion & { answer: (fen?: number) => void }) {
  const { name, tip, unit, note, start, hidesStart } = question;
  const [typed, setTyped] = useState<string>();
  const cancel = () => answer();
  const confirm = () => {
    const fen = typedYuanToFen(typed ?? start);
    if (fen >= 0) answer(fen);
    else toastInfo('请填写正确的数字');
  };
  return (
    <Popup visible label={name} onCancel={cancel}>
      <DialogCard title={name} footer={<DialogFooterButtons multi onConfirm={confirm} onCancel={cancel} />}>
        <ItemInput
          accessibilityLabel={name}
          placeholder={tip}
          suffix={unit}
          keyboardType="decimal-pad"
          autoFocus
          selectTextOnFocus
          defaultValue={typed ?? (hidesStart ? '' : start)}
          onChange={setTyped}
          onSubmitEditing={confirm}
        />
        <Text size={26} color="text2" style={[styles.plr32, styles.mt16]}>
          {note}
        </Text>
      </DialogCard>
    </Popup>
  );
}

/**
 * Asks for an amount. Resolves to the typed number times 100, which turns yuan into fen, or to `undefined` if
 * the manager cancels.
 */
export const askAmount = (question: AmountQuestion) =>
  ask<number>((answer) => <AmountDialog {...question} answer={answer} />);
