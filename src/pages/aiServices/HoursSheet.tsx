import { MainButton } from 'kovan-component/ActionButton';
import { Sheet } from 'kovan-component/Sheet';
import { rootStore } from 'kovan-state/rootStore';
import { quietly } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { HourWheels } from '@/components/form/HourWheels';

/** Asks the platform for other opening hours. It stays open until the platform has them. */
export const HoursSheet = observer(({ onClose }: { onClose: () => void }) => {
  const { stadium } = rootStore;
  const [hours, setHours] = useState(() => {
    const { clock_start, clock_end } = stadium.business_date;
    return { hour_from: Number(clock_start), hour_to: Number(clock_end) || 24 };
  });
  const save = () => quietly(stadium.saveBusinessDate(hours.hour_from, hours.hour_to).then(onClose));
  return (
    <Sheet
      visible
      title="修改营业时间"
      onClose={onClose}
      scrollable={false}
      footer={
        <MainButton busy={stadium.loading('saveBusinessDate')} onPress={save}>
          提交申请
        </MainButton>
      }
    >
      <HourWheels value={hours} onChange={setHours} />
    </Sheet>
  );
});
