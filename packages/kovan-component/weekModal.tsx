import { toastInfo } from 'kovan-state/toast';
import { eventBus } from 'kovan-util/eventBus';
import { useState } from 'react';
import { useEventOverlay } from './eventOverlay';
import { Sheet } from './Sheet';
import { Week } from './week';

const name = 'week_modal';

type Callback = (days: number[]) => void;

interface WeekSheetProps {
  list?: number[];
  callback?: Callback;
  close: () => void;
}

function WeekSheet({ list = [], callback, close }: WeekSheetProps) {
  const [days, setDays] = useState(list);
  const confirm = () => {
    if (!days.length) return toastInfo('请选择');
    callback?.(days);
    close();
  };
  return (
    <Sheet visible title="每周重复" onClose={close} onConfirm={confirm}>
      <Week checked={days} onSelect={setDays} lastShowLine={false} />
    </Sheet>
  );
}

/** A sheet for choosing days of the week. Open it with `WeekModal.open(callback, days)`. */
export function WeekModal() {
  const { visible, values, close } = useEventOverlay<[Callback, number[]]>(name);
  const [callback, list] = values;
  return visible ? <WeekSheet list={list} callback={callback} close={close} /> : null;
}
WeekModal.open = (callback: Callback, days?: number[]) => eventBus.emit(name, callback, days);
WeekModal.close = () => eventBus.emit(`${name}.hide`);
