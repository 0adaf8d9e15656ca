import { ask } from 'kovan-component/ask';
import { DialogCard } from 'kovan-component/DialogCard';
import { DialogFooterButtons } from 'kovan-component/dialogFooter';
import { ItemInput } from 'kovan-component/itemInput';
import { Popup } from 'kovan-component/Popup';
import { FormBase } from 'kovan-state/FormBase';
import { createStyle } from 'kovan-style/style';
import { toYuanWithFen } from 'kovan-util/money';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { useForm } from '@/components/form/useForm';
import type { StadiumProduct } from '@/stores/restringing/wireBindService';
import { type TypeDraft, typeRules } from './ServiceSettings';

const styles = createStyle({ line: { paddingHorizontal: 0 } });

interface TypeDialogProps {
  type?: StadiumProduct;
  /** Saves the restringing type. If that fails, shows the error and rejects. */
  onSave: (draft: TypeDraft) => Promise<unknown>;
  onCancel: () => unknown;
}

const BindTypeDialog = observer(({ type, onSave, onCancel }: TypeDialogProps) => {
  const [draft] = useState(
    () => new FormBase<TypeDraft>({ name: type?.name ?? '', amount: type ? toYuanWithFen(type.cost) : '' }),
  );
  const form = useForm(draft, { rules: typeRules, send: () => onSave(draft.data) });
  return (
    <Popup visible label="绑线类型" onCancel={onCancel}>
      <DialogCard footer={<DialogFooterButtons multi onConfirm={form.submit} onCancel={onCancel} />}>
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
      </DialogCard>
    </Popup>
  );
});

/**
 * Opens a dialog for adding a restringing type or, if `type` is given, for editing that one. The dialog stays
 * open if saving fails.
 */
export const askType = (save: TypeDialogProps['onSave'], type?: StadiumProduct) =>
  ask((closeDialog) => (
    <BindTypeDialog
      type={type}
      onCancel={closeDialog}
      onSave={(draft) => save(draft).then(() => closeDialog())}
    />
  ));
