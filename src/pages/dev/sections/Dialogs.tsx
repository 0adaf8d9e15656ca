/*
 * Offers a button for each sample dialog, toast, picker or overlay, and opens it on press. The
 * samples table maps a label to a function, and Dialogs turns its entries into pressable rows.
 * Most samples go through alerts, toast or the root store, so what they open is drawn outside this
 * component.
 */
import { Row } from 'kovan-component/layout';
import { RootOverlay } from 'kovan-component/overlay';
import { Text } from 'kovan-component/text';
import { confirm, notice } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { toast, toastClose, toastFail, toastLoading, toastSuccess } from 'kovan-state/toast';
import { styles } from 'kovan-style/style';
import { markHandled } from 'kovan-util/failure';
import { CompositeDialogs } from '@/components/service/CompositeDialogs';
import { MorePlayersGuideDialog } from '@/pages/home/MorePlayersGuideDialog';
import { OnlineShareDialog } from '@/pages/online/OnlineShareDialog';

/**
 * Twelve copies of a 35-character sentence make 420 characters, for a dialog with more text than
 * usual.
 */
const long = '所有订单、会员和收款都会按新的时段重新计算，请确认没有正在进行的订场。'.repeat(12);

/**
 * Sample reply in the shape that tapDialog takes, with two extra lines in content_ext.
 */
const serverDialog = {
  code: 302,
  data: {
    mode: 1,
    content: '该时段已有订单',
    content_ext: ['1号场 18:00-20:00', '2号场 19:00-20:00'],
    ok: '继续',
  },
};

/**
 * The unknown return type admits functions that give a promise, a value or nothing. Row receives
 * them directly as press handlers.
 */
const samples: Record<string, () => unknown> = {
  一个按钮: () => notice({ title: '已提交审核' }),
  两个按钮: async () => {
    // confirm resolves with the answer, so the success toast waits for it and is skipped on a
    // falsy one.
    if (await confirm({ title: '确认删除？', contentText: '删除后无法恢复。', danger: true }))
      toastSuccess('已删除');
  },
  上架销售: () =>
    confirm({ title: '保存成功！\n是否马上上架销售该会员卡', cancelText: '再等等', confirmText: '上架销售' }),
  // The callback is handed a close function and has to call it itself.
  新版本: () =>
    rootStore.alert.tapUpdateAppConfirm('订场更快了。', (close) => close(), undefined, true, '2.1.0'),
  // The 80 letters from repeat have no space to break at, which tests wrapping inside a word.
  很长的单词: () => notice({ title: '链接', contentText: `https://${'kovan'.repeat(16)}.example` }),
  很长的文字: () => confirm({ title: '重新计算', contentText: long }),
  关闭图标: () => confirm({ title: '邀请好友', contentText: '点下面的图标关闭', withClose: true }),
  叠在上面: () => rootStore.alert.tapSinglePlayMatch(undefined, '已为您找到球友'),
  服务器提示: () => rootStore.alert.tapDialog(serverDialog, () => toast('继续')),
  麦克风: () => rootStore.alert.tapPermission(),
  拨打电话: () => rootStore.alert.tapCallMobile('13800000001'),
  客服: () => CompositeDialogs.tapContactCustomerService(),
  导入失败: () => CompositeDialogs.tapContactCustomerServiceForUploadVip({ mobile: '010-55550100' }),
  客服二维码: () => CompositeDialogs.tapContactCustomerServiceIntro({ mobile: '010-55550100' }),
  演示场馆: () => CompositeDialogs.tapShowDemoTip(),
  入驻通过: () =>
    CompositeDialogs.tapJoinCheckSuccess(() => rootStore.alertRepeat.hide(), '2026年03月01日', true),
  获得球友: () => MorePlayersGuideDialog.show(),
  入驻协议: () => rootStore.joinApply.openVideoSignAgree(),
  // Opened by setting a flag in the store, not by calling a method.
  AI场馆告知: () => {
    rootStore.stadiumManagerAiSign.visible = true;
  },
  上线海报: () => OnlineShareDialog.show(),
  退出编辑: () =>
    confirm({
      title: '确定退出？',
      contentText: '退出后，您所编辑的内容将不会保存',
      contentColor: 'label',
      danger: true,
    }),
  支付: () =>
    rootStore.alert.tapCartPay({
      fee: 29900,
      callback: () => markHandled(rootStore.cart.tapPayActivity({ prepayId: 'wx-1' })),
    }),
  选择图片: () => rootStore.file.pickAndCrop().then((picture) => toast(picture)),
  文字提示: () => toast('请输入正确的手机号'),
  失败提示: () => toastFail('网络异常，请稍后再试~'),
  加载中: () => {
    toastLoading('保存中');
    // Nothing else in this sample ends the loading toast, so the timer closes it after three
    // seconds.
    setTimeout(toastClose, 3000);
  },
  浮层: () => {
    // The press handler refers to overlay before the assignment has finished. That works because
    // it runs on a later press, when the constant is set.
    const overlay = new RootOverlay(
      <Text size={32} color="white" style={[styles.bgwechat, styles.p24]} onPress={() => overlay.destroy()}>
        点我关闭
      </Text>,
    );
  },
};

export const Dialogs = () => (
  <Row wrap>
    {Object.entries(samples).map(([name, open]) => (
      <Row key={name} color="bg" borderRadius={8} padding={20} style={styles.m8} onPress={open}>
        <Text size={28}>{name}</Text>
      </Row>
    ))}
  </Row>
);
