import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, ifSameUser } from 'kovan-state/scope';
import { userVenueStorage } from 'kovan-state/userVenueStorage';
import { observer } from 'mobx-react-lite';
import { walkthroughService } from '@/stores/walkthrough/walkthroughService';
import { continueFooter, homeFooter, importFooter, shareFooter } from './footers';
import { Summary } from './Summary';
import { PLAYER_IMPORT_STEP_API, PLAYER_IMPORT_WX_API } from './storageKeys';
import type { Plan, StepProps, Walkthrough } from './Walkthrough';
import { Paragraph } from './words';

const isImported = (walkthrough: Walkthrough) =>
  walkthrough.isImportedPlayer || rootStore.stadiumCUser.importedPlayerCount > 0;

/**
 * Returns a component that shows a text loaded from the servers. `code` returns the text's code. A blank
 * title or a missing text takes up no space.
 */
const createStepText = (code: (walk: Walkthrough) => string) =>
  observer(({ walkthrough }: StepProps) => {
    const textCode = code(walkthrough);
    const item = rootStore.stadiumCUser.playerImportTemplateData.find((one) => one.code === textCode);
    return (
      <>
        {item?.title?.trim() && (
          <Paragraph bold size={44}>
            {item.title}
          </Paragraph>
        )}
        {item?.content && <Paragraph bold>{item.content}</Paragraph>}
      </>
    );
  });

const LastStepText = createStepText(() => 'entry_index');

const pathOf = (...labels: string[]) => ['专项运营后台触发', ...labels];

/**
 * The walkthrough for a campaign that the platform has started for the venue. The platform has also written
 * its text.
 */
export const template: Plan = {
  name: 'PlayerImportIntroTemplatePage',
  check: 'checkPlayerImportByApi',
  label: '专项运营后台触发',
  stepKey: PLAYER_IMPORT_STEP_API,
  sharedKey: PLAYER_IMPORT_WX_API,
  steps: [
    { Text: createStepText(() => 'startup'), footer: continueFooter('知道了'), showBack: false },
    {
      Text: createStepText((walkthrough) => (isImported(walkthrough) ? 're_import_player' : 'import_player')),
      footer: importFooter,
      path: pathOf('启动引导', '营销介绍'),
    },
    {
      Text: createStepText((walkthrough) =>
        walkthrough.isSharedWechat ? 're_wechat_share' : 'wechat_share',
      ),
      footer: shareFooter,
      path: pathOf('导入引导', '进入导通讯录球友介绍页'),
    },
    {
      Text: createStepText(() => 'over'),
      footer: continueFooter('知道了'),
      path: pathOf('微信分享引导', '进入导微信球友介绍页'),
    },
    {
      Text: ({ walkthrough }) => (
        <>
          <LastStepText walkthrough={walkthrough} />
          <Summary />
        </>
      ),
      footer: homeFooter,
      path: pathOf('导入总结', '总结介绍页1'),
    },
  ],
  isImported,
  // The left button continues to the next step. So does the back key, which by default triggers the left
  // button of a dialog.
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
    await ifSameUser(walkthroughService.postCloseSpecialOperation(venue));
    for (const name of [PLAYER_IMPORT_STEP_API, PLAYER_IMPORT_WX_API])
      userVenueStorage.setByUser(name, 0, venue);
    if (venue === currentScope().venue) rootStore.stadiumCUser.playerImportTemplateData = [];
  },
};
