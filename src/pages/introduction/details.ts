import type { SlidesPage } from '@/components/dialog/SlidesDialog';

export const businessPages: SlidesPage[] = [
  {
    title: '概览',
    heading: '· 经营管理云系统 ·',
    picture: require('@/assets/introduction/system.webp'),
    caption: '订场、会员、培训和财务，\n都在一个系统里管理。',
  },
  {
    title: '订场管理',
    picture: require('@/assets/introduction/booking.webp'),
    caption: '每个片场、每个时段订给了谁，\n一眼就能看清。',
  },
  {
    title: '会员管理',
    lines: [
      '线上会员卡充值销售设置',
      '会员卡有效期设置',
      '手动编辑/添加/删除会员',
      '会员卡消费记录搜索/查询/统计',
      '会员卡余额手动调整',
      '会员卡订场支付',
      '会员卡消费时短信通知会员',
      '手动添加会员卡消费记录',
      '会员信息导入/导出/查询',
    ],
  },
  {
    title: '培训管理',
    lines: ['培训机构合作', '培训学员管理', '线上招生发布'],
    picture: require('@/assets/introduction/training.webp'),
  },
  {
    title: '财务管理',
    lines: [
      '经营费用设置',
      '《月度经营财务报表》生成',
      '《年度经营账务报告》生成',
      '场馆在线为球友开具电子发票设置',
      '其他金融服务',
    ],
    picture: require('@/assets/introduction/finance.webp'),
    note: '如银行场馆流水贷、场馆联名信用卡等',
  },
];

export const guardPages: SlidesPage[] = [
  {
    title: '概览',
    heading: '馆长远程管理尽在掌握',
    lines: [
      ['远程管理 |', '实时远程视频观看现场'],
      ['AI语音广播 |', '输入文字，机器人现场语音播报'],
      ['AI智能门 |', ' 球友刷脸或订单二维码入馆，馆长也可以远程控制开门关门'],
      ['智慧片场灯 | ', '按订单自动执行开灯关灯，节约照明成本'],
      ['智慧路灯 | ', 'AI感知，按需自动开灯关灯，节约照明成本'],
      ['场馆保洁 | ', '机器人自动考勤监督，上报馆长'],
      ['安全守护 | ', '突发断网断电，机器人自动切换备用电源和网络'],
      ['操作日志 | ', '机器人运行状况一目了然'],
    ],
  },
  {
    title: '馆长控制界面',
    picture: require('@/assets/introduction/control.webp'),
    caption: '人不在场馆，也能看现场、\n开门、开灯、喊话。',
  },
  {
    title: '24H无人值守营业',
    picture: require('@/assets/introduction/night.webp'),
    caption: '深夜和清晨没有员工在场，\n场馆照样接待球友。',
  },
];

export const courtPages: SlidesPage[] = [
  {
    title: '智能计分',
    heading: '服务场景一',
    picture: require('@/assets/introduction/score.webp'),
    caption: '智能计分：机器人当裁判、记比分，\n球友专心打球。',
  },
  {
    title: '球技分析报告',
    heading: '服务场景二',
    picture: require('@/assets/introduction/report.webp'),
    caption: '球技分析报告：打完球就知道\n自己强在哪、差在哪。',
  },
];
