import { MainButton } from 'kovan-component/ActionButton';
import { Sheet } from 'kovan-component/Sheet';
import { LoadingOrError } from 'kovan-component/states';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { useRequest } from 'kovan-state/useRequest';
import { Failure, ignoreFailure } from 'kovan-util/failure';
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

/** Asks the platform to change the opening hours. Stays open until the platform has received the request. */
export const HoursSheet = observer(({ onClose }: { onClose: () => void }) => {
  const { stadium } = rootStore;
  // Load the current hours: a request always contains both the opening and the closing time, even if the
  // manager changes only one of them.
  const { data: present, failure, reload } = useRequest(readHours, [], { quiet: true });
  const [picked, setPicked] = useState<Hours>();
  const hours = picked ?? present;
  const isChanged = !compareStructural(hours, present);
  const save = () =>
    hours && ignoreFailure(stadium.saveBusinessDate(hours.hour_from, hours.hour_to).then(onClose));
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
        <LoadingOrError failure={failure} onRetry={reload} />
      )}
    </Sheet>
  );
});
