import { ask } from 'kovan-component/ask';
import { DialogCard } from 'kovan-component/DialogCard';
import { DialogFooterButtons } from 'kovan-component/dialogFooter';
import { Popup } from 'kovan-component/Popup';
import type { TimerRecord } from '@/stores/equipment/types';
import type { LightTimers } from './LightTimers';
import { TimerDraft } from './TimerDraft';
import { TimerFields } from './TimerFields';

/** Writes a timer of a court light, or changes the given one. A save that fails leaves the dialog open. */
export function editTimer(timers: LightTimers, timer?: TimerRecord) {
  const draft = new TimerDraft(timer);
  const title = timer ? '修改定时' : '添加定时';
  return ask((answer) => {
    const cancel = () => answer();
    const save = () => timers.submit(draft).then(cancel, () => {});
    return (
      <Popup visible label={title} onCancel={cancel}>
        <DialogCard title={title} footer={<DialogFooterButtons multi onConfirm={save} onCancel={cancel} />}>
          <TimerFields draft={draft} weeks="每周重复" start="开灯时间" end="关灯时间" />
        </DialogCard>
      </Popup>
    );
  });
}
