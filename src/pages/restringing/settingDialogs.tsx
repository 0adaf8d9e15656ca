import { ask } from 'kovan-component/ask';
import { DialogCard } from 'kovan-component/DialogCard';
import { DialogFooter } from 'kovan-component/dialogFooter';
import { ItemInput } from 'kovan-component/itemInput';
import { Popup } from 'kovan-component/Popup';
import { FormBase } from 'kovan-state/FormBase';
import { createStyle } from 'kovan-style/style';
import { toYuanWithFen } from 'kovan-util/money';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useState } from 'react';
import { typedOnly, useForm } from '@/components/form/useForm';
import type { StadiumProduct } from '@/stores/restringing/wireBindService';
import { type TypeDraft, typeRules } from './ServiceSettings';

const styles = createStyle({
  line: { paddingHorizontal: 0 },
  text: { height: 320, paddingVertical: 16, textAlignVertical: 'top' },
});

interface FrameProps {
  label: string;
  title?: string;
  onConfirm: () => unknown;
  onCancel: () => unknown;
  children: ReactNode;
}

const Frame = ({ label, title, onConfirm, onCancel, children }: FrameProps) => (
  <Popup visible label={label} onCancel={onCancel}>
    <DialogCard
      title={title}
      footer={<DialogFooter cancelText="取消" confirmText="确定" {...{ onConfirm, onCancel }} />}
    >
      {children}
    </DialogCard>
  </Popup>
);

interface TypeDialogProps {
  type?: StadiumProduct;
  /** Tells its own failure. */
  onSave: (draft: TypeDraft) => Promise<unknown>;
  onCancel: () => unknown;
}

const BindTypeDialog = observer(({ type, onSave, onCancel }: TypeDialogProps) => {
  const [draft] = useState(
    () => new FormBase<TypeDraft>({ name: type?.name ?? '', amount: type ? toYuanWithFen(type.cost) : '' }),
  );
  const form = useForm(draft, { rules: typeRules, send: () => onSave(draft.data) });
  return (
    <Frame label="绑线类型" onConfirm={form.submit} onCancel={onCancel}>
      <ItemInput
        {...form.field('name', 'amount')}
        autoFocus
        accessibilityLabel="绑线类型名称"
        placeholder="填写绑线类型名称"
        wrapStyle={styles.line}
      />
      <ItemInput
        {...form.field('amount')}
        accessibilityLabel="金额"
        placeholder="填写金额"
        suffix="元"
        keyboardType="decimal-pad"
        wrapStyle={styles.line}
      />
    </Frame>
  );
});

/** A new type, or the given one. The dialog stays until it was saved. */
export const askType = (save: TypeDialogProps['onSave'], type?: StadiumProduct) =>
  ask((answer) => (
    <BindTypeDialog type={type} onCancel={answer} onSave={(draft) => save(draft).then(() => answer())} />
  ));

export const placeholder = '聊一聊您的服务吧，让球友更了解您～';

function DescriptionDialog({ start, onAnswer }: { start: string; onAnswer: (text?: string) => void }) {
  const title = '绑线服务说明';
  const [text, setText] = useState(start);
  return (
    <Frame label={title} title={title} onConfirm={() => onAnswer(text)} onCancel={() => onAnswer()}>
      <ItemInput
        {...typedOnly}
        multiline
        autoFocus
        submitBehavior="newline"
        returnKeyType="default"
        accessibilityLabel={title}
        placeholder={placeholder}
        defaultValue={text}
        onChange={setText}
        wrapStyle={styles.line}
        style={styles.text}
      />
    </Frame>
  );
}

/** Nothing when it was cancelled. */
export const askDescription = (start: string) =>
  ask<string>((answer) => <DescriptionDialog start={start} onAnswer={answer} />);
