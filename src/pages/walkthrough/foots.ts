import { rootStore } from 'kovan-state/rootStore';
import { log } from 'kovan-util/actionLog';
import type { Foot } from './StepFrame';
import type { Walkthrough } from './Walkthrough';

// What stands at the foot of a step, by the way in which the manager gets on.

export const press = (text: string) => (walk: Walkthrough) => ({
  buttons: [{ text, onPress: walk.goNext }],
});

export const readFirst = (walk: Walkthrough): Foot => ({
  onRead: walk.setRead,
  tip:
    walk.isHasty && !walk.isRead
      ? '您还未下拉阅读完所有内容哦，不妨静下心来全部看完，以便Zuvek更好地开展工作～'
      : '',
  buttons: [
    {
      text: '知道了',
      onPress() {
        if (walk.isRead) walk.goNext();
        else walk.isHasty = true;
      },
    },
  ],
});

const enough = 300;

export function importFirst(walk: Walkthrough): Foot {
  const { label, isImported, onAllImported } = walk.plan;
  if (!isImported(walk) && !walk.hasSeenContacts)
    return {
      tip: '导入所有球友和所有会员～导入的越多，我的营销效果越好！',
      buttons: [
        { text: '上一步', onPress: walk.goPrev },
        { text: '导入通讯录球友', onPress: () => walk.importPlayers('通讯录授权') },
      ],
    };
  const finish = () => {
    log({ path: [label, '导入通讯录球友', '点击已全部导入'] });
    onAllImported(walk);
  };
  return {
    tip:
      rootStore.stadiumCUser.playerCount < enough
        ? '您导入的球友太少啦！导入球友越多，我营销的效果越好哦～'
        : '',
    buttons: [
      { text: '已全部导入', onPress: finish },
      { text: '继续导入', onPress: () => walk.importPlayers('点击继续导入') },
    ],
  };
}

export function shareFirst(walk: Walkthrough): Foot {
  const { label, onAllShared } = walk.plan;
  if (!walk.isSharedWechat)
    return {
      tip: '微信上的每个球友都要分享哦，分享的人越多运营效果越好～',
      buttons: [
        { text: '上一步', onPress: walk.goPrev },
        { text: '分享到微信', onPress: walk.share },
      ],
    };
  const finish = () => {
    log({ path: [label, '导入微信球友', '点击已全部分享'], ...walk.shares });
    onAllShared(walk);
  };
  return {
    buttons: [
      { text: '已全部分享', onPress: finish },
      { text: '继续分享', onPress: walk.share },
    ],
  };
}

export const enterHome = (walk: Walkthrough) => ({
  buttons: [{ text: '进入首页', onPress: walk.end }],
});
