import { Column } from 'kovan-component/layout';
import { FailureBar } from 'kovan-component/states';
import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, ifSameUser } from 'kovan-state/scope';
import { userVenueStorage } from 'kovan-state/userVenueStorage';
import { observer } from 'mobx-react-lite';
import { walkthroughService } from '@/stores/walkthrough/walkthroughService';
import { continueFooter, homeFooter, importFooter, readFooter, shareFooter } from './footers';
import { Summary } from './Summary';
import { finishedStep, PLAYER_IMPORT_STEP, PLAYER_IMPORT_WX } from './storageKeys';
import type { Plan, StepProps } from './Walkthrough';
import { Emphasis, ListPoint, Paragraph } from './words';

const Start = () => (
  <>
    <Paragraph bold center role="heading" size={48}>
      Zuvek激活成功
    </Paragraph>
    <Paragraph>
      接下来，Zuvek会和您聊一聊。
      <Paragraph bold color="brandText">
        每一页都关系到场馆的经营，请认真看完，并照着去做。
      </Paragraph>
      有不明白的地方，随时可以问客服。
    </Paragraph>
  </>
);

const SelfIntro = () => (
  <>
    <Paragraph bold>Hi~我是场馆运营机器人“Zuvek”</Paragraph>
    <Paragraph bold size={40}>
      我比人更懂经营场馆！
    </Paragraph>
    <Paragraph>我是云端AI机器人，靠云端AI决策大脑工作。我用数据做运营决策，比人更聪明。</Paragraph>
    <Paragraph>
      <Paragraph bold>我要做的是：</Paragraph>
      实时、精准地运营球友，经营好场馆。
    </Paragraph>
    <Paragraph>
      <Paragraph bold>你要做的是：</Paragraph>
      当甩手掌柜，轻松多赚钱。
    </Paragraph>
  </>
);

const Skills = () => (
  <>
    <Paragraph bold>
      <Paragraph bold size={44}>
        今天起，
      </Paragraph>
      我用下面5项技能经营场馆，帮您多赚钱。
    </Paragraph>
    <Column>
      <ListPoint mark="1">
        把场馆<Emphasis>闲置的时间</Emphasis>，精准卖给想打球的球友。
      </ListPoint>
      <ListPoint mark="2">
        按球友的消费习惯<Emphasis>精准制定会员卡</Emphasis>的售价和面值，再卖给他们。
      </ListPoint>
      <ListPoint mark="3">
        看谁常和谁一起打球，<Emphasis>精准组织球友</Emphasis>来场馆打球。
      </ListPoint>
      <ListPoint mark="4">
        实时<Emphasis>财务记帐</Emphasis>，每月、每年给您财务报表。
      </ListPoint>
      <ListPoint mark="5" isLast>
        场馆装有守卫硬件的，可以<Emphasis>24小时无人值守营业</Emphasis>。
      </ListPoint>
    </Column>
  </>
);

const ContactImport = observer(({ walkthrough }: StepProps) => (
  <>
    <FailureBar text={walkthrough.failure?.message} onRetry={walkthrough.loadPlayers} />
    <Paragraph bold>
      现在，我要通过球友的手机号做第一波会员卡销售<Emphasis>专项运营</Emphasis>。
    </Paragraph>
    <Paragraph bold>过去一年，我在其他场馆的平均成绩是：每导入300位球友，20天内卖出1万多元会员卡。</Paragraph>
    <Paragraph bold>我的销售运营策略将分多步进行：</Paragraph>
    <Column>
      <ListPoint mark="A">在合适的时间，球友收到我的短信</ListPoint>
      <ListPoint mark="B">球友下载球友端App</ListPoint>
      <ListPoint mark="C">球友购买为他们定制的首次体验会员卡</ListPoint>
      <ListPoint mark="D" isLast>
        球友成为会员，买的会员卡越来越贵
      </ListPoint>
    </Column>
  </>
));

const WechatShare = () => (
  <>
    <Paragraph bold>
      <Paragraph bold size={44}>
        接下来，
      </Paragraph>
      我要通过微信做第二波会员卡销售，把<Emphasis>闲置的时间</Emphasis>也卖出去。
    </Paragraph>
    <Paragraph>这一波要用您的微信，把我的销售链接分享给微信球友、球友群和朋友圈。</Paragraph>
    <Paragraph>
      <Paragraph bold>温馨提示：</Paragraph>
      请注意分享的时间，别打扰球友休息。
    </Paragraph>
  </>
);

const request = '请您一定要引导球友用球友端App订场，';
const benefit = '这样我才能卖掉闲置的时间，卖出更多会员卡，';

const Operating = () => (
  <>
    <Paragraph bold>{'第一波与第二波的会员卡销售运营中… '}</Paragraph>
    <Paragraph>
      这两波是<Emphasis>专项运营</Emphasis>，对象是场馆入驻时带来的球友。之后，我也会一直向球友销售。
    </Paragraph>
    <Paragraph>
      {request + benefit}
      <Paragraph bold>组织球友来场馆打球。</Paragraph>
    </Paragraph>
  </>
);

const Reminder = () => (
  <>
    <Paragraph bold>重要的事情再说一遍：</Paragraph>
    <Paragraph>
      <Paragraph bold color="brandText">
        {request}
      </Paragraph>
      {benefit}
      <Paragraph bold>组织球友来场馆打球。</Paragraph>
    </Paragraph>
  </>
);

const Campaign = () => (
  <>
    <Paragraph>确定已将所有球友和所有会员都导入进来了吗？</Paragraph>
    <Paragraph>确定已对所有的球友、会员、球友群、朋友圈都进行微信分享了吗？</Paragraph>
    <Paragraph>如果确定，请进入首页～</Paragraph>
    <Summary />
  </>
);

const pathOf = (...labels: string[]) => ['Zuvek机器人激活', ...labels];

/**
 * The walkthrough that activates the robot of a new venue. The robot introduces itself and starts to sell
 * membership cards to the venue's players.
 */
export const robot: Plan = {
  name: 'PlayerImportIntroPage',
  check: 'checkPlayerImport',
  label: 'Zuvek机器人激活',
  stepKey: PLAYER_IMPORT_STEP,
  sharedKey: PLAYER_IMPORT_WX,
  steps: [
    { Text: Start, footer: continueFooter('记住了'), showBack: false, isShort: true },
    {
      Text: SelfIntro,
      footer: continueFooter('好的'),
      showBack: false,
      path: pathOf('激活引导', 'Zuvek自我简介'),
    },
    { Text: Skills, footer: readFooter, path: pathOf('激活引导', 'Zuvek5大技能自我介绍') },
    { Text: ContactImport, footer: importFooter, path: pathOf('导入通讯录球友', '进入导通讯录球友介绍页') },
    { Text: WechatShare, footer: shareFooter, path: pathOf('导入微信球友', '进入导微信球友介绍页') },
    { Text: Operating, footer: continueFooter('好的'), path: pathOf('导入总结', '总结介绍页1：运营中') },
    {
      Text: Reminder,
      footer: continueFooter('记住了'),
      path: pathOf('导入总结', '总结介绍页2：再次提醒馆长要引导球友用App订场'),
    },
    { Text: Campaign, footer: homeFooter, path: pathOf('导入总结', '总结介绍页3') },
  ],
  isImported: () => rootStore.stadiumCUser.playerCount > 1,
  onAllImported: ({ goNext }) =>
    confirm({
      title: '确定已导入所有球友和所有会员吗？',
      contentText: '导入球友和会员越多，\n我的营销效果越好',
      callback: goNext,
    }),
  onAllShared: ({ goNext }) => goNext(),
  async end() {
    // Remember the venue, because the manager may have switched to another one by the time the response
    // arrives.
    const { venue } = currentScope();
    await ifSameUser(walkthroughService.postEndTessaro(venue));
    userVenueStorage.setByUser(PLAYER_IMPORT_STEP, finishedStep, venue);
  },
};
