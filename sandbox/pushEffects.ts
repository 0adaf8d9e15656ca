import type { SampleName } from './areas/messages/pushSamples';

const counts = '只更新未读提示（首页菜单上的红点）';
const withCooldownNote = (text: string) => `${text}。距上一条审核或升级消息不足 5 秒时会被忽略`;
const sameEffect = (text: string): [string, string] => [text, text];
const toAITab = '切换到该场馆，打开机器人页';

/**
 * What a push message does when it arrives, and when it is tapped. The panel shows these texts, as many
 * messages have no visible effect.
 */
export const pushEffects: Record<SampleName, [arrived: string, tapped: string]> = {
  系统消息: [counts, '打开当前场馆的系统消息'],
  门禁报警: ['弹出门禁报警', '切换到该场馆，打开入口监控'],
  工单回复: ['不作处理', '打开反馈详情'],
  新订单: [counts, '打开该场馆最近的订单；没有订单时只更新未读提示'],
  穿线订单: [`球友送来一支球拍；${counts}`, '球友送来一支球拍；打开它的绑线订单'],
  平台余额充值: sameEffect(counts),
  会员卡充值: [counts, '打开该场馆最近的售卡订单；没有售卡订单时只更新未读提示'],
  结算完成: [counts, '打开结算详情；该场馆没有结算时只更新未读提示'],
  业务通知: [counts, '更新未读提示和馆长资料，不打开页面'],
  上线倒计时: [counts, '显示倒计时海报，只显示一次；当前场馆已是AI馆时不显示'],
  入驻审核通过: [
    withCooldownNote('更新场馆状态；等待审核的人进入首页'),
    withCooldownNote('回到首页，有多个场馆时先选择场馆'),
  ],
  入驻审核未通过: sameEffect(withCooldownNote('把审核中的场馆标为未通过；已通过的场馆不受影响')),
  安装申请通过: [
    withCooldownNote('是当前场馆时打开申请成功页'),
    withCooldownNote('切换到该场馆，打开申请成功页'),
  ],
  可以升级AI馆: [
    withCooldownNote('更新升级资格，不打开页面'),
    withCooldownNote('更新升级资格，有多个场馆时打开场馆选择'),
  ],
  升级进度更新: sameEffect(withCooldownNote('更新升级进度，不打开页面')),
  签约视频审核: [
    withCooldownNote('更新升级进度；视频已审核时，回到首页后说明结果'),
    withCooldownNote('切换到该场馆，说明视频的审核结果'),
  ],
  升级勘测结果: [
    withCooldownNote('更新升级进度；勘测通过（AI馆）且正在该场馆首页时转到机器人页'),
    withCooldownNote('切换到该场馆，勘测通过（AI馆）时打开机器人页'),
  ],
  升级进入下一步: [withCooldownNote('更新升级进度；正在该场馆首页时转到机器人页'), withCooldownNote(toAITab)],
  升级完成: [
    withCooldownNote('更新升级进度；升级完成的场馆在首页显示一次海报'),
    withCooldownNote(`${toAITab}；升级完成的场馆显示一次海报`),
  ],
  放弃免费升级: [
    withCooldownNote('询问是否放弃免费升级'),
    withCooldownNote('切换到该场馆，询问是否放弃免费升级'),
  ],
};
