import { SlidesDialog, type SlidesPage } from '@/components/dialog/SlidesDialog';

const label = '举例场景之一：';
const byRobotOrHand = '具体时段由机器人根据大数据分析和场馆订场情况选择，馆长也可以手动操作。';

const scenarios: SlidesPage[] = [
  {
    title: '客情促进',
    label,
    text: 'Zuvek场馆运营机器人把难以售出的闲置时段，免费或以象征性的价格（如1至10元）送给对价格敏感的球友和常打时段相符的球友，增进球友与场馆的感情。',
    ending: byRobotOrHand,
  },
  {
    title: '高低平峰',
    label,
    text: '球友预订了18:00-20:00的2小时高峰时段，Zuvek场馆运营机器人会根据他的订场习惯，推荐改订17:00-19:00，其中第一个小时是低峰时段，享受优惠。球友也可以拒绝，保留原来的时段。',
    ending: byRobotOrHand,
  },
  {
    title: '空场加时',
    label,
    text: '每笔订单开场前或结束后的30分钟内，如果该片场空闲，Zuvek场馆运营机器人就会向这位球友发送优惠券，邀请他提前30分钟开场或延后30分钟结束。球友多打一会儿，场馆也卖出了原本会闲置的时间。',
  },
  {
    title: '俱乐部智能组局',
    label,
    text: 'Zuvek场馆运营机器人邀请场馆俱乐部或同城球友俱乐部的成员到场馆组局打球，为场馆带来球友和订单。',
    ending: '馆长也可以手动发起组局。',
  },
  {
    title: '精准营销推送',
    picture: require('@/assets/introduction/push.webp'),
    caption: '把合适的优惠，在合适的时间，\n推送给合适的球友。',
  },
];

/** Explains what the marketing robot does for a venue, one scenario per page. */
export default function PlayerManageIntroModal() {
  return <SlidesDialog event="ai_player_manage_intro_modal" name="AI球友营销机器人" pages={scenarios} />;
}
