import { BottomBar } from 'kovan-component/BottomBar';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { BaseAgree } from '@/components/agreement/BaseAgree';
import { useConsent } from '@/components/agreement/useConsent';
import { STADIUM_RESIDENCE_AGREEMENT } from '@/stores/agreements/table';

export interface AgreeParams {
  url?: string;
  agreement_code?: string;
}

/** An agreement that the manager signs on video, after reading it to the end and accepting it. */
export default observer((screen: ScreenProps<'VideoAgreePage'>) => {
  const { videoSignModel: model, nav } = rootStore;
  const { title, url = STADIUM_RESIDENCE_AGREEMENT.url, agreement_code } = getParams(screen);
  const consent = useConsent({
    onChange: (agree) => {
      model.isSignAgree = agree ? 1 : 0;
    },
  });

  function sign() {
    if (!model.isSignAgree) return model.toast(`请先同意${title || '协议'}`);
    model.agree(agreement_code);
    nav.navigate('VideoSignPage');
  }

  return (
    <BaseAgree {...screen} {...consent} url={url} title={title}>
      <BottomBar
        text="视频签约"
        missing={!model.isSignAgree && '请先同意协议'}
        onMissing={sign}
        onPress={sign}
      />
    </BaseAgree>
  );
});
