import { rootStore } from 'kovan-state/rootStore';
import { log } from 'kovan-util/actionLog';
import type { StepFooter } from './StepFrame';
import type { Walkthrough } from './Walkthrough';

// Footers of the steps. Their buttons and hints depend on what the manager has to do before they can
// continue.

export const continueFooter = (text: string) => (walkthrough: Walkthrough) => ({
  buttons: [{ text, onPress: walkthrough.goNext }],
});

export const readFooter = (walkthrough: Walkthrough): StepFooter => ({
  onRead: walkthrough.setRead,
  tip:
    walkthrough.hasTriedToContinue && !walkthrough.isRead
      ? '您还未下拉阅读完所有内容哦，不妨静下心来全部看完，以便Zuvek更好地开展工作～'
      : '',
  buttons: [
    {
      text: '知道了',
      onPress() {
        if (walkthrough.isRead) walkthrough.goNext();
        else walkthrough.hasTriedToContinue = true;
      },
    },
  ],
});

const minPlayers = 300;

export function importFooter(walkthrough: Walkthrough): StepFooter {
  const { label, isImported, onAllImported } = walkthrough.plan;
  if (!isImported(walkthrough) && !walkthrough.hasSeenContacts)
    return {
      tip: '导入所有球友和所有会员～导入的越多，我的营销效果越好！',
      buttons: [
        { text: '上一步', onPress: walkthrough.goPrev },
        { text: '导入通讯录球友', onPress: () => walkthrough.importPlayers('通讯录授权') },
      ],
    };
  const finish = () => {
    log({ path: [label, '导入通讯录球友', '点击已全部导入'] });
    onAllImported(walkthrough);
  };
  return {
    tip:
      rootStore.stadiumCUser.playerCount < minPlayers
        ? '您导入的球友太少啦！导入球友越多，我营销的效果越好哦～'
        : '',
    buttons: [
      { text: '已全部导入', onPress: finish },
      { text: '继续导入', onPress: () => walkthrough.importPlayers('点击继续导入') },
    ],
  };
}

export function shareFooter(walkthrough: Walkthrough): StepFooter {
  const { label, onAllShared } = walkthrough.plan;
  if (!walkthrough.isSharedWechat)
    return {
      tip: '微信上的每个球友都要分享哦，分享的人越多运营效果越好～',
      buttons: [
        { text: '上一步', onPress: walkthrough.goPrev },
        { text: '分享到微信', onPress: walkthrough.share },
      ],
    };
  const finish = () => {
    log({ path: [label, '导入微信球友', '点击已全部分享'], ...walkthrough.shares });
    onAllShared(walkthrough);
  };
  return {
    buttons: [
      { text: '已全部分享', onPress: finish },
      { text: '继续分享', onPress: walkthrough.share },
    ],
  };
}

export const homeFooter = (walkthrough: Walkthrough) => ({
  buttons: [{ text: '进入首页', onPress: walkthrough.end }],
});
