import { MainButton } from 'kovan-component/ActionButton';
import { DialogCard } from 'kovan-component/DialogCard';
import { Center } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Illustration } from 'kovan-icon/Illustration';
import type { IntroManage } from 'kovan-intro-logic/IntroManage';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';

const replayText = '如有疑问可在\n“我的->使用指引”重新播放';
const robot = { component: <Illustration name="robot" width={280} /> };

const labels = { home: '首页', stadium_manager: '订场平台', ai_stadium: '智能场馆', my: '我的' };

/** The closing card of a tour, shown with its last step. */
export const IntroCompleteCard = ({
  type = 'home',
  manage,
}: {
  type?: keyof typeof labels;
  manage?: IntroManage;
}) => (
  <Center style={styles.ptb24}>
    <DialogCard width={718} title={`恭喜你阅读完「${labels[type]}」使用指引`} style={{ maxHeight: '100%' }}>
      <Center>
        <Text center size={28} lineHeight={42} color="text2" style={styles.mb24}>
          {replayText}
        </Text>
        <Illustration name="robot" width={280} />
        <MainButton width={480} style={styles.mt24} onPress={() => manage?.stop()}>
          关闭
        </MainButton>
      </Center>
    </DialogCard>
  </Center>
);

/**
 * Offers the usage guide to managers who haven't read it yet, or not since their venue went online. Doesn't
 * offer it again once they have skipped it.
 */
export const IntroLauncher = {
  async openIntroIf(skip = false): Promise<void> {
    const { guide } = rootStore;
    const isReplay = await guide.isReplay();
    if ((await guide.isSkip()) || !(await guide.canDialogIntro())) return guide.emitCallback();
    await IntroLauncher.openIntro(skip && isReplay);
  },

  /** Asks the manager to read the guide. If `skip` is set, they can also skip it. */
  async openIntro(skip = false): Promise<void> {
    const { alertRepeat, guide } = rootStore;
    const card = {
      ...robot,
      title: '接下来进入使用指引',
      contentText: '为了更好的了解和使用平台功能，请认真阅读哦',
      backWithCancel: false,
    };
    const isAccepted = skip
      ? await alertRepeat.tapConfirmBase({
          ...card,
          confirmText: '立即阅读',
          cancelText: '跳过',
          cancelCallback: IntroLauncher.openIntroSkipConfirm,
        })
      : await alertRepeat.tapAlertBase({ ...card, alertText: '立即阅读' });
    if (isAccepted) await guide.onComeInDialogIntroIf(skip);
  },

  async openIntroSkipConfirm(): Promise<void> {
    const { alertOther, guide } = rootStore;
    const isSkipped = await alertOther.tapConfirmBase({
      ...robot,
      title: '确定跳过使用指引？',
      contentText: replayText,
      cancelText: '返回',
      confirmText: '跳过',
      cancelCallback: () => IntroLauncher.openIntroIf(true),
      // The back key closes the dialog without running `cancelCallback`.
      backWithCancel: false,
      onHardwareBackPress: () => Boolean(alertOther.hide()),
    });
    if (!isSkipped) return;
    guide.skip();
    guide.emitCallback();
  },
};
