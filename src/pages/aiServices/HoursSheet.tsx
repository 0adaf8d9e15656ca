import { MainButton } from 'kovan-component/ActionButton';
import { Sheet } from 'kovan-component/Sheet';
import { Awaiting } from 'kovan-component/states';
import { rootStore } from 'kovan-state/rootStore';
import { useAnswer } from 'kovan-state/useAnswer';
import { quietly } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { type Hours, HourWheels } from '@/components/form/HourWheels';

async function readHours() {
  const { stadium } = rootStore;
  await stadium.fetchBusinessDate();
  const { clock_start, clock_end } = stadium.business_date;
  return { data: { hour_from: Number(clock_start), hour_to: Number(clock_end) || 24 } };
}

/** Asks the platform for other opening hours. It stays open until the platform has them. */
export const HoursSheet = observer(({ onClose }: { onClose: () => void }) => {
  const { stadium } = rootStore;
  // Whoever changes one hour applies for both: the other one has to be the venue's.
  const { data: present, failure, reload } = useAnswer(readHours, [], { quiet: true });
  const [picked, setPicked] = useState<Hours>();
  const hours = picked ?? present;
  const save = () => hours && quietly(stadium.saveBusinessDate(hours.hour_from, hours.hour_to).then(onClose));
  return (
    <Sheet
      visible
      title="修改营业时间"
      onClose={onClose}
      scrollable={false}
      footer={
        <MainButton disabled={!hours} busy={stadium.loading('saveBusinessDate')} onPress={save}>
          提交申请
        </MainButton>
      }
    >
      {hours ? (
        <HourWheels value={hours} onChange={(change) => setPicked((now) => change(now ?? hours))} />
      ) : (
        <Awaiting failure={failure} onRetry={reload} />
      )}
    </Sheet>
  );
});
