import { Column } from 'kovan-component/layout';
import { FailureBar } from 'kovan-component/states';
import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, forUser } from 'kovan-state/scope';
import { userVenueStorage } from 'kovan-state/userVenueStorage';
import { observer } from 'mobx-react-lite';
import { walkthroughService } from '@/stores/walkthrough/walkthroughService';
import { enterHome, importFirst, press, readFirst, shareFirst } from './foots';
import { goneThrough, PLAYER_IMPORT_STEP, PLAYER_IMPORT_WX } from './kept';
import { Summary } from './Summary';
import type { Plan, StepProps } from './Walkthrough';
import { Point, Say, Stressed } from './words';

const Start = () => (
  <>
    <Say bold center role="heading" size={48}>
      Zuvek激活成功
    </Say>
    <Say>
      接下来，Zuvek会和您聊一聊。
      <Say bold color="brandText">
        每一页都关系到场馆的经营，请认真看完，并照着去做。
      </Say>
      有不明白的地方，随时可以问客服。
    </Say>
  </>
);

const SelfIntro = () => (
  <>
    <Say bold>Hi~我是场馆运营机器人“Zuvek”</Say>
    <Say bold size={40}>
      我比人更懂经营场馆！
    </Say>
    <Say>我是云端AI机器人，靠云端AI决策大脑工作。我用数据做运营决策，比人更聪明。</Say>
    <Say>
      <Say bold>我要做的是：</Say>
      实时、精准地运营球友，经营好场馆。
    </Say>
    <Say>
      <Say bold>你要做的是：</Say>
      当甩手掌柜，轻松多赚钱。
    </Say>
  </>
);

const Skills = () => (
  <>
    <Say bold>
      <Say bold size={44}>
        今天起，
      </Say>
      我用下面5项技能经营场馆，帮您多赚钱。
    </Say>
    <Column>
      <Point mark="1">
        把场馆<Stressed>闲置的时间</Stressed>，精准卖给想打球的球友。
      </Point>
      <Point mark="2">
        按球友的消费习惯<Stressed>精准制定会员卡</Stressed>的售价和面值，再卖给他们。
      </Point>
      <Point mark="3">
        看谁常和谁一起打球，<Stressed>精准组织球友</Stressed>来场馆打球。
      </Point>
      <Point mark="4">
        实时<Stressed>财务记帐</Stressed>，每月、每年给您财务报表。
      </Point>
      <Point mark="5" isLast>
        场馆装有守卫硬件的，可以<Stressed>24小时无人值守营业</Stressed>。
      </Point>
    </Column>
  </>
);

const ContactImport = observer(({ walk }: StepProps) => (
  <>
    <FailureBar text={walk.failure?.message} onRetry={walk.loadPlayers} />
    <Say bold>
      现在，我要通过球友的手机号做第一波会员卡销售<Stressed>专项运营</Stressed>。
    </Say>
    <Say bold>过去一年，我在其他场馆的平均成绩是：每导入300位球友，20天内卖出1万多元会员卡。</Say>
    <Say bold>我的销售运营策略将分多步进行：</Say>
    <Column>
      <Point mark="A">在合适的时间，球友收到我的短信</Point>
      <Point mark="B">球友下载球友端App</Point>
      <Point mark="C">球友购买为他们定制的首次体验会员卡</Point>
      <Point mark="D" isLast>
        球友成为会员，买的会员卡越来越贵
      </Point>
    </Column>
  </>
));

const WechatShare = () => (
  <>
    <Say bold>
      <Say bold size={44}>
        接下来，
      </Say>
      我要通过微信做第二波会员卡销售，把<Stressed>闲置的时间</Stressed>也卖出去。
    </Say>
    <Say>这一波要用您的微信，把我的销售链接分享给微信球友、球友群和朋友圈。</Say>
    <Say>
      <Say bold>温馨提示：</Say>
      请注意分享的时间，别打扰球友休息。
    </Say>
  </>
);

const request = '请您一定要引导球友用球友端App订场，';
const benefit = '这样我才能卖掉闲置的时间，卖出更多会员卡，';

const Operating = () => (
  <>
    <Say bold>{'第一波与第二波的会员卡销售运营中… '}</Say>
    <Say>
      这两波是<Stressed>专项运营</Stressed>，对象是场馆入驻时带来的球友。之后，我也会一直向球友销售。
    </Say>
    <Say>
      {request + benefit}
      <Say bold>组织球友来场馆打球。</Say>
    </Say>
  </>
);

const Reminder = () => (
  <>
    <Say bold>重要的事情再说一遍：</Say>
    <Say>
      <Say bold color="brandText">
        {request}
      </Say>
      {benefit}
      <Say bold>组织球友来场馆打球。</Say>
    </Say>
  </>
);

const Campaign = () => (
  <>
    <Say>确定已将所有球友和所有会员都导入进来了吗？</Say>
    <Say>确定已对所有的球友、会员、球友群、朋友圈都进行微信分享了吗？</Say>
    <Say>如果确定，请进入首页～</Say>
    <Summary />
  </>
);

const pathOf = (...labels: string[]) => ['Zuvek机器人激活', ...labels];

/** Activates the robot of a new venue: it introduces itself, and sells membership cards to the players of the venue. */
export const robot: Plan = {
  name: 'PlayerImportIntroPage',
  check: 'checkPlayerImport',
  label: 'Zuvek机器人激活',
  stepKey: PLAYER_IMPORT_STEP,
  sharedKey: PLAYER_IMPORT_WX,
  steps: [
    { Text: Start, foot: press('记住了'), showBack: false, isShort: true },
    {
      Text: SelfIntro,
      foot: press('好的'),
      showBack: false,
      path: pathOf('激活引导', 'Zuvek自我简介'),
    },
    { Text: Skills, foot: readFirst, path: pathOf('激活引导', 'Zuvek5大技能自我介绍') },
    { Text: ContactImport, foot: importFirst, path: pathOf('导入通讯录球友', '进入导通讯录球友介绍页') },
    { Text: WechatShare, foot: shareFirst, path: pathOf('导入微信球友', '进入导微信球友介绍页') },
    { Text: Operating, foot: press('好的'), path: pathOf('导入总结', '总结介绍页1：运营中') },
    {
      Text: Reminder,
      foot: press('记住了'),
      path: pathOf('导入总结', '总结介绍页2：再次提醒馆长要引导球友用App订场'),
    },
    { Text: Campaign, foot: enterHome, path: pathOf('导入总结', '总结介绍页3') },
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
    // The manager may be at another one when the answer comes.
    const { venue } = currentScope();
    await forUser(walkthroughService.postEndTessaro(venue));
    userVenueStorage.setByUser(PLAYER_IMPORT_STEP, goneThrough, venue);
  },
};
