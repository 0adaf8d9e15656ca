import { BottomBar } from 'kovan-component/BottomBar';
import { SafeView } from 'kovan-component/SafeView';
import { Awaiting, Empty } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { useAnswer } from 'kovan-state/useAnswer';
import { styles } from 'kovan-style/style';
import { quietly } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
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
import { writeInvestment } from './investment';

const service = { text: '联系客服', onPress: () => CompositeDialogs.tapContactCustomerService() };

/** The way into the upgrade: the agreement about the platform's investment, which is then signed on video. */
export default observer(function InvestmentPage(screen: ScreenProps) {
  const { applyProgress, env, nav, stadiumAIProject: project } = rootStore;
  const { data: id, failure, reload } = useAnswer(writeInvestment, [], { quiet: true });
  const { agree, ...consent } = useConsent();
  if (id === undefined)
    return (
      <SafeView>
        {failure && !failure.code ? (
          <Empty text="场馆资料不完整" hint={failure.message} action={service} />
        ) : (
          <Awaiting failure={failure} onRetry={reload} />
        )}
      </SafeView>
    );

  const agreement = project.getItem(PROJECT_INVEST_COOPERATE_AGREE);
  const signing = project.getItem(PROJECT_VIDEO_SIGN_AGREE);
  const isAgreed = isTouched(agreement);
  const isUnagreed = !agree && !isAgreed;
  const isRejected = itemState(signing) === 'rejected';

  async function sign() {
    if (isUnagreed) return toastInfo('您还未同意协议');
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
        missing={isUnagreed && '请先同意协议'}
        busy={project.isConfirming(PROJECT_INVEST_COOPERATE_AGREE)}
        onMissing={sign}
        onPress={() => quietly(sign())}
      />
    </BaseAgree>
  );
});
