import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, forUser } from 'kovan-state/scope';
import { userVenueStorage } from 'kovan-state/userVenueStorage';
import { observer } from 'mobx-react-lite';
import { walkthroughService } from '@/stores/walkthrough/walkthroughService';
import { enterHome, importFirst, press, shareFirst } from './foots';
import { PLAYER_IMPORT_STEP_API, PLAYER_IMPORT_WX_API } from './kept';
import { Summary } from './Summary';
import type { Plan, StepProps, Walkthrough } from './Walkthrough';
import { Say } from './words';

const isImported = (walk: Walkthrough) =>
  walk.isImportedPlayer || rootStore.stadiumCUser.importedPlayerCount > 0;

/** The platform's text for a step. A blank title and a text that it has left out take no room. */
const itemOf = (code: (walk: Walkthrough) => string) =>
  observer(({ walk }: StepProps) => {
    const asked = code(walk);
    const item = rootStore.stadiumCUser.playerImportTemplateData.find((one) => one.code === asked);
    return (
      <>
        {item?.title?.trim() && (
          <Say bold size={44}>
            {item.title}
          </Say>
        )}
        {item?.content && <Say bold>{item.content}</Say>}
      </>
    );
  });

const LastItem = itemOf(() => 'entry_index');

const pathOf = (...labels: string[]) => ['专项运营后台触发', ...labels];

/** A campaign that the platform has started for the venue, and whose texts it has written. */
export const template: Plan = {
  name: 'PlayerImportIntroTemplatePage',
  check: 'checkPlayerImportByApi',
  label: '专项运营后台触发',
  stepKey: PLAYER_IMPORT_STEP_API,
  sharedKey: PLAYER_IMPORT_WX_API,
  steps: [
    { Text: itemOf(() => 'startup'), foot: press('知道了'), showBack: false },
    {
      Text: itemOf((walk) => (isImported(walk) ? 're_import_player' : 'import_player')),
      foot: importFirst,
      path: pathOf('启动引导', '营销介绍'),
    },
    {
      Text: itemOf((walk) => (walk.isSharedWechat ? 're_wechat_share' : 'wechat_share')),
      foot: shareFirst,
      path: pathOf('导入引导', '进入导通讯录球友介绍页'),
    },
    {
      Text: itemOf(() => 'over'),
      foot: press('知道了'),
      path: pathOf('微信分享引导', '进入导微信球友介绍页'),
    },
    {
      Text: ({ walk }) => (
        <>
          <LastItem walk={walk} />
          <Summary />
        </>
      ),
      foot: enterHome,
      path: pathOf('导入总结', '总结介绍页1'),
    },
  ],
  isImported,
  // As in every dialog the back key stands for the left button, and so goes on.
  onAllImported: ({ goNext, importPlayers }) =>
    confirm({
      title: `只导入${rootStore.stadiumCUser.importedPlayerCount}位球友，确定已全部导入?`,
      contentText: '您导入球友太少了，Zuvek营销效果将受影响',
      contentColor: 'danger',
      cancelText: '确定',
      cancelCallback: goNext,
      confirmText: '继续导入',
      callback: () => importPlayers('点击继续导入'),
    }),
  onAllShared: ({ goNext, share }) =>
    confirm({
      title: '确定已分享给所有微信球友了么?',
      contentText: '分享的微信球友越多，\n我的营销效果越好',
      contentColor: 'danger',
      cancelText: '确定',
      cancelCallback: goNext,
      confirmText: '继续分享',
      callback: share,
    }),
  async end() {
    const { venue } = currentScope();
    await forUser(walkthroughService.postCloseSpecialOperation(venue));
    for (const name of [PLAYER_IMPORT_STEP_API, PLAYER_IMPORT_WX_API])
      userVenueStorage.setByUser(name, 0, venue);
    if (venue === currentScope().venue) rootStore.stadiumCUser.playerImportTemplateData = [];
  },
};
