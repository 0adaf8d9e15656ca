import { BottomBar } from 'kovan-component/BottomBar';
import { SafeView } from 'kovan-component/SafeView';
import { Empty, LoadingOrError } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { useRequest } from 'kovan-state/useRequest';
import { styles } from 'kovan-style/style';
import { Failure, ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { BaseAgree } from '@/components/agreement/BaseAgree';
import { ReadAt } from '@/components/agreement/ReadAt';
import { useConsent } from '@/components/agreement/useConsent';
import { CompositeDialogs } from '@/components/service/CompositeDialogs';
import { StadiumInvestmentAgreement } from '@/stores/agreements/venue';
import {
  isTouched,
  itemState,
  PROJECT_INVEST_COOPERATE_AGREE,
  PROJECT_VIDEO_SIGN_AGREE,
} from '@/stores/upgrade/upgradeItems';
import { createInvestmentAgreement } from './investment';

const contactAction = { text: '联系客服', onPress: () => CompositeDialogs.tapContactCustomerService() };

/**
 * The first page of the upgrade to an AI venue: the manager agrees to the investment agreement, then signs it
 * on video.
 */
export default observer(function InvestmentPage(screen: ScreenProps) {
  const { applyProgress, env, nav, stadiumAIProject: project } = rootStore;
  const venue = useRef(0);
  async function createAgreement() {
    // Create an agreement only for the venue for which this screen was opened. If the manager switches to
    // another venue, `useRequest` repeats the request for that one, just before this screen closes.
    venue.current ||= currentScope().venue;
    if (venue.current !== currentScope().venue) throw new Failure('', { stale: true });
    return createInvestmentAgreement();
  }
  const { data: id, failure, reload } = useRequest(createAgreement, [], { quiet: true });
  const { agree, ...consent } = useConsent();
  if (id === undefined)
    return (
      <SafeView>
        {failure && !failure.code ? (
          <Empty text="场馆资料不完整" hint={failure.message} action={contactAction} />
        ) : (
          <LoadingOrError failure={failure} onRetry={reload} />
        )}
      </SafeView>
    );

  const agreement = project.getItem(PROJECT_INVEST_COOPERATE_AGREE);
  const signing = project.getItem(PROJECT_VIDEO_SIGN_AGREE);
  const isAgreed = isTouched(agreement);
  const needsAgreement = !agree && !isAgreed;
  const isRejected = itemState(signing) === 'rejected';

  async function sign() {
    if (needsAgreement) return toastInfo('您还未同意协议');
    await project.confirmStep(PROJECT_INVEST_COOPERATE_AGREE, { user_content: '' });
    nav.navigate('StadiumInfoAISignVideo');
  }

  const query = [
    `investmentid=${id}`,
    `server=${env.getBaseUrl()}`,
    `giveupupgrade=${Number(applyProgress.isGiveUpUpgradeAIStadium)}`,
  ];
  return (
    <BaseAgree
      {...screen}
      {...consent}
      agree={agree}
      agreeVisible={!isAgreed}
      url={`${StadiumInvestmentAgreement.getUrl(1)}?${query.join('&')}`}
      title="智能场馆投资协议"
      readAt={
        isAgreed &&
        isTouched(signing) && (
          <ReadAt
            custom
            title={agreement.item_name}
            info={{ id: agreement.id, agree_time: agreement.user_confirm_time }}
          />
        )
      }
    >
      {isRejected && (
        <Text size={28} lineHeight={42} color="danger" style={[styles.plr32, styles.ptb16]}>
          *{signing.customer_content}
        </Text>
      )}
      <BottomBar
        text={isRejected ? '重新视频签约' : '视频签约'}
        missing={needsAgreement && '请先同意协议'}
        busy={project.isConfirming(PROJECT_INVEST_COOPERATE_AGREE)}
        onMissing={sign}
        onPress={() => ignoreFailure(sign())}
      />
    </BaseAgree>
  );
});
