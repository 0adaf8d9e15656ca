import { OutlineButton } from 'kovan-component/ActionButton';
import { Column } from 'kovan-component/layout';
import { GuideBoxController, GuideReviewController } from 'kovan-intro-logic/beside';
import { contents } from 'kovan-intro-logic/contents';
import {
  guideClubControllerFn,
  guideControllerFn,
  guideHomeControllerFn,
  guideMyControllerFn,
  guideSwipeControllerFn,
} from 'kovan-intro-logic/controllers';
import { Intro } from 'kovan-intro-logic/Intro';
import { IntroManage, type IntroOptions } from 'kovan-intro-logic/IntroManage';
import { toastInfo } from 'kovan-state/toast';
import { createStyle } from 'kovan-style/style';
import { IntroCompleteCard, IntroLauncher } from '@/pages/home/guide/IntroLauncher';

const styles = createStyle({ rows: { gap: 16 } });

const play = (options: IntroOptions) => () =>
  new IntroManage({ group: 'home', maskClosable: false, contentTouchable: false, ...options }).start();

const samples: Record<string, () => unknown> = {
  一句提示: play({ group: 'hint', showStepNumber: false, maskClosable: true, contentTouchable: true }),
  翻页: play({ controller: (step) => guideControllerFn({ ...step, visibleClose: true, lastHide: false }) }),
  循环: play({
    loop: true,
    controller: (step) => guideControllerFn({ ...step, loop: true, lastHide: false, closeText: '关闭' }),
  }),
  滑动翻页: play({ wrapper: guideSwipeControllerFn, controller: guideClubControllerFn }),
  首页样式: play({ controller: guideHomeControllerFn }),
  点击结束: play({ controller: guideMyControllerFn }),
  自动播放: play({ autoPlay: true, canStop: true, autoPlayDuration: 1500 }),
  读完指引: play({ group: 'done', showStepNumber: false }),
  使用指引: () => IntroLauncher.openIntro(true),
  左侧提示: () => {
    const tips = new GuideBoxController();
    tips.add('again', {
      children: '重新播放',
      onRestart: () => toastInfo('重新播放'),
      onClose: () => tips.destroy(),
    });
  },
  选择页面: () => new GuideReviewController({ isClubEnable: true }),
};

/**
 * Returns the guided tours that highlight the button at `index`, with the step and its content. The first
 * five buttons are in the main tour, which highlights the fourth and fifth together. The first is also a
 * separate hint, and the sixth is a tour of its own with only the closing card. The rest are in no tour.
 */
const introProps = (index: number) => ({
  group: [['home', 'hint'], 'home', 'home', 'home', 'home', 'done'][index] ?? 'none',
  step: Math.min(index, 3) * 2,
  multi_step: index === 4 ? 1 : 0,
  content: index === 5 ? <IntroCompleteCard /> : Object.values(contents)[index],
});

export const Tours = () => (
  <Column style={styles.rows}>
    {Object.entries(samples).map(([name, onPress], index) => (
      <Intro key={name} {...introProps(index)} label={name}>
        <OutlineButton onPress={onPress}>{name}</OutlineButton>
      </Intro>
    ))}
  </Column>
);
