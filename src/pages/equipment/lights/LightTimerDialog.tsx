import { ask } from 'kovan-component/ask';
import { DialogCard } from 'kovan-component/DialogCard';
import { DialogFooterButtons } from 'kovan-component/dialogFooter';
import { Popup } from 'kovan-component/Popup';
import { observer } from 'mobx-react-lite';
import type { TimerRecord } from '@/stores/equipment/types';
import type { LightTimers } from './LightTimers';
import { TimerDraft } from './TimerDraft';
import { TimerFields } from './TimerFields';

interface TimerDialogProps {
  draft: TimerDraft;
  onSave: () => unknown;
  onCancel: () => unknown;
}

const TimerDialog = observer(({ draft, onSave, onCancel }: TimerDialogProps) => {
  const title = draft.timer ? '修改定时' : '添加定时';
  const footer = <DialogFooterButtons multi missing={draft.fault} onConfirm={onSave} onCancel={onCancel} />;
  return (
    <Popup visible label={title} onCancel={onCancel}>
      <DialogCard title={title} footer={footer}>
        <TimerFields draft={draft} weeks="每周重复" start="开灯时间" end="关灯时间" />
      </DialogCard>
    </Popup>
  );
});

/** Opens a dialog that adds a timer to a court light, or edits `timer`. Stays open if saving fails. */
export function editTimer(timers: LightTimers, timer?: TimerRecord) {
  const draft = new TimerDraft(timer);
  return ask((answer) => {
    const cancel = () => answer();
    const save = () => timers.submit(draft).then(cancel, () => {});
    return <TimerDialog draft={draft} onSave={save} onCancel={cancel} />;
  });
}
