/**
 * Messages of the built-in tours, keyed by the control that they explain. To show a message in a bubble, pass
 * it to an `Intro` as `content`.
 */
export const contents = {
  HomeMyContent: '从这里打开“我的”',
  HomeKikoContent: '有问题就问机器人Kiko',
  HomeSearchContent: '搜索订单、会员和球友',
  HomeBookingBoardContent: '选好日期和时段，一眼看到空场',
  HomeBillItemContent: '点开订单查看详情',
  HomeNotifyPlayerContent: '在这里给球友发通知',
  HomeBillTitleContent: '这里按时间列出所有订单',
  HomeBillCancelContent: '需要时可以取消订单',
  HomePrevOpenGroundContent: '球友早到，可以提前开场',
  HomeDelayClosenGroundContent: '还没打完，可以延后关场',
  HomeScanAndControlContent: '扫码核销，或者控制场馆设备',
  HomeCouponContent: '优惠券在这里使用',
  HomeClubContent: '俱乐部的活动都在这里',
  HomeBoardStadiumIcon: '场馆',
  HomeBoardDateIcon: '日期',
  HomeBoardTimeIcon: '时段',
  ClubTitleContent: '这里是俱乐部的名称和人数',
  ClubLargeActivityContent: '大型活动置顶显示',
  ClubActivityBoardContent: '正在报名的活动都在这里',
  ClubMessageContent: '俱乐部消息',
  ClubActionPKContent: '看看谁排第一',
  ClubActionMyActivityContent: '我参加的活动',
  ClubToolbarContent: '在这里和球友聊天',
  StadiumInValidContent: '灰色时段已不能预订',
  StadiumValidContent: '亮色时段可以预订',
  StadiumClubContent: '进入场馆俱乐部',
  StadiumVipContent: '查看会员卡',
  StadiumDateContent: '选择日期',
  StadiumTimeContent: '选择开始和结束时间',
  // This control is in the side drawer.
  MyPlayGuideContent: '在这里可以重新播放使用指引',
};
