import { OutlineButton } from 'kovan-component/ActionButton';
import { BottomBar } from 'kovan-component/BottomBar';
import { aroundButtons } from 'kovan-component/Box';
import { Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { pictureUrl } from 'kovan-state/pictureUrl';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { formatTime } from 'kovan-util/date';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { BaseAgree } from '@/components/agreement/BaseAgree';
import { ReadAt } from '@/components/agreement/ReadAt';
import { useConsent } from '@/components/agreement/useConsent';
import { RejectionNote } from '@/components/upload/RejectionNote';
import { STADIUM_RESIDENCE_AGREEMENT } from '@/stores/agreements/table';
import { checkApplication, submit } from './submit';
import type { StepProps } from './Wizard';

const title = 'Kovan场馆《AI机器人安装协议》';

/**
 * Prepares `videoSignModel` for the video that signs the venue's application. Once a new video is saved, the
 * app returns to this page. Pass `video` to show the existing one.
 */
function prepareSigning(video: object = {}) {
  const { applyController, nav, videoSignModel } = rootStore;
  videoSignModel.init(applyController.getStadiumId());
  Object.assign(videoSignModel, { afterSaveRoute: nav.topRoute, ...video });
}

async function openSignedVideo() {
  const { applyController: apply, nav } = rootStore;
  const {
    sign_video_url: url,
    sign_video_thumb: thumb,
    sign_video_duration: duration,
  } = apply.agreeModel.data;
  const show = async () => {
    const [url_full, thumb_full] = await Promise.all(
      [url, thumb].map((path) => (path ? pictureUrl(path, true) : '')),
    );
    prepareSigning({ url, thumb, duration, url_full, thumb_full });
    nav.navigate('VideoConfirmPage');
  };
  await apply.fetchWith('ApplyController.review', show).catch(apply.rejectWith);
}

const SignedVideo = observer(() => {
  const { sign_video_time: time } = rootStore.applyController.agreeModel.data;
  const open = () => ignoreFailure(openSignedVideo());
  return (
    <Row centerV {...aroundButtons} style={[styles.plr32, styles.pb8]} onPress={open}>
      <Text size={28} lineHeight={40} color="white" style={styles.flex}>
        {`并于${formatTime('YYYY年MM月DD日 HH:mm:ss', time)} 完成视频签约`}
      </Text>
      <OutlineButton small onPress={open}>
        查看
      </OutlineButton>
    </Row>
  );
});

const Agreement = observer(({ show, back, actionLog, ...screen }: StepProps) => {
  const { applyController: apply, nav } = rootStore;
  const { agreeModel, errorModel } = apply;
  const { sign_agree } = agreeModel.data;
  const { agree: agreementRejection, sign_video: videoRejection } = errorModel.data;
  const isSigned = () => Boolean(agreeModel.data.sign_video_url) && !errorModel.data.sign_video;
  const consent = useConsent({
    agreed: agreeModel.isAgree,
    onChange: (agree) => agreeModel.setAttr('sign_agree')(agree ? {} : null),
  });
  const canSubmit = isSigned();

  async function sign() {
    // Call `isSigned` again: `checkApplication` has reloaded the application form, and a colleague may have
    // signed it in the meantime.
    if (!(await checkApplication(show, false)) || isSigned()) return;
    actionLog(['视频签约入驻协议'], { notice_key: '进入视频签约' });
    prepareSigning();
    nav.navigate('VideoSignPage');
  }
  function signOrSubmit() {
    if (canSubmit) actionLog(['提交审核']);
    ignoreFailure(apply.baseFetch('ApplyController.goOn', () => (canSubmit ? submit(show) : sign())));
  }

  return (
    <BaseAgree
      {...screen}
      {...consent}
      url={STADIUM_RESIDENCE_AGREEMENT.url}
      title={title}
      agreeVisible={!sign_agree?.agree_time}
      tipTextColor="white"
      bottomColor="black"
      innerReadAt
      readAt={
        sign_agree?.agree_time ? (
          <ReadAt
            custom
            singleLine
            title={title}
            info={{ ...sign_agree, id: 100 }}
            timeTextColor="white"
            fontSize={28}
            contianerStyle={[styles.plr32, styles.ptb8]}
          />
        ) : null
      }
    >
      <RejectionNote text={videoRejection || agreementRejection} style={[styles.plr32, styles.pb16]} />
      {canSubmit && <SignedVideo />}
      <BottomBar
        text={canSubmit ? '提交' : '视频签约'}
        busy={apply.isSaving}
        other={{ text: '上一步', onPress: back }}
        missing={!agreeModel.isAgree && '请先同意协议'}
        onMissing={signOrSubmit}
        onPress={signOrSubmit}
      />
    </BaseAgree>
  );
});

/**
 * Wizard step: the agreement, its signing video and the submit button. The agreement is a web page, which
 * only loads while the step is shown.
 */
export const AgreeStep = (step: StepProps) => (step.isShown ? <Agreement {...step} /> : null);
