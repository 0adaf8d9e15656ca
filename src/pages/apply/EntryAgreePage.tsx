import { BottomBar } from 'kovan-component/BottomBar';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { BaseAgree } from '@/components/agreement/BaseAgree';
import { ReadAt } from '@/components/agreement/ReadAt';
import { StadiumResidenceAgreement as agreement } from '@/stores/agreements/venue';
import { missingToSign, signEntry } from '@/stores/apply/signEntry';

/** Opened only by links. Shows the agreement that a venue signs to take bookings through the platform. */
export default observer(function EntryAgreePage(screen: ScreenProps) {
  const { applyJoin, joinApply } = rootStore;
  const { url, title, info } = agreement.getParams();
  const sign = () => signEntry('applyJoin');
  useEffect(() => void ignoreFailure(applyJoin.fetchInfo()), []);
  return (
    <BaseAgree
      {...screen}
      url={url}
      title={title}
      agree={joinApply.data.agree}
      toggleAgree={joinApply.toggleAgree}
      readAt={<ReadAt title={title} info={info} />}
    >
      <BottomBar
        text="视频签约"
        missing={missingToSign('applyJoin')}
        busy={applyJoin.loading('submit')}
        onMissing={sign}
        onPress={sign}
      />
    </BaseAgree>
  );
});
