import { MainButton } from 'kovan-component/ActionButton';
import { Sheet } from 'kovan-component/Sheet';
import { Awaiting } from 'kovan-component/states';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { useAnswer } from 'kovan-state/useAnswer';
import { Failure, quietly } from 'kovan-util/failure';
import { compareStructural } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { type Hours, HourWheels } from '@/components/form/HourWheels';
import { stadiumService } from '@/stores/venue/stadiumService';

async function readHours() {
  const { data } = await stadiumService.getStadiumBusinessDate(currentScope().venue);
  const [hour_from, hour_to] = [Number(data?.clock_start), Number(data?.clock_end)];
  if (Number.isNaN(hour_from + hour_to)) throw new Failure('未获取到营业时间');
  return { data: { hour_from, hour_to: hour_to || 24 } };
}

/** Asks the platform for other opening hours. It stays open until the platform has them. */
export const HoursSheet = observer(({ onClose }: { onClose: () => void }) => {
  const { stadium } = rootStore;
  // Whoever changes one hour applies for both: the other one has to be the venue's.
  const { data: present, failure, reload } = useAnswer(readHours, [], { quiet: true });
  const [picked, setPicked] = useState<Hours>();
  const hours = picked ?? present;
  const isChanged = !compareStructural(hours, present);
  const save = () => hours && quietly(stadium.saveBusinessDate(hours.hour_from, hours.hour_to).then(onClose));
  return (
    <Sheet
      visible
      title="修改营业时间"
      onClose={onClose}
      scrollable={false}
      footer={
        <MainButton
          disabled={!isChanged}
          onDisabledPress={hours && (() => toastInfo('请选择新的营业时间'))}
          busy={stadium.loading('saveBusinessDate')}
          onPress={save}
        >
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
