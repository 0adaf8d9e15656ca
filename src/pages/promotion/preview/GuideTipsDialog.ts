import { notice } from 'kovan-state/alerts';

const showTip = (title: string, ...lines: string[]) =>
  notice({ title, contentText: lines.join('\n'), contentColor: 'black' });

/** Dialogs that tell the manager where to find the features that `HomePreviewPage` shows but can't open. */
export const GuideTipsDialog = {
  showStadiumClub: () => showTip('场馆俱乐部', '如何进入场馆俱乐部：<智能营业-AI球友营销-场馆俱乐部>'),

  showStadiumVipCard: () =>
    showTip(
      '场馆会员卡',
      '1、如何设置场馆会员卡线上销售：<智能营业-AI球友营销-场馆会员卡-会员卡设置>',
      '2、如何预览会员卡线上销售页面：<安装球友端Kovan运动App搜索你的场馆-进入场馆首页-场馆会员卡>',
    ),

  showTrain: () =>
    showTip(
      '场馆培训招生',
      '1、如何发布线上培训招生：<经营管理-培训管理-发布培训>',
      '2、如何预览线上培训招生页面：<安装球友端Kovan运动App搜索你的场馆-进入场馆首页-场馆培训招生>',
    ),
};
