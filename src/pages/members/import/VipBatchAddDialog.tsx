import { ask } from 'kovan-component/ask';
import { clipboard } from 'kovan-platform/clipboard';
import { permissionHelper } from 'kovan-state/permissionHelper';
import { rootStore } from 'kovan-state/rootStore';
import type { RouteName } from 'kovan-state/routes';
import { whileHere } from 'kovan-state/scope';
import { toastSuccess } from 'kovan-state/toast';
import { quietly } from 'kovan-util/failure';
import { phoneBookQuestion } from '@/components/people/phoneBookQuestion';
import { CompositeDialogs } from '@/components/service/CompositeDialogs';
import { BatchWays, type Ways } from './BatchWays';
import { FailureHelp } from './FailureHelp';
import { exampleLink, templateLink } from './links';
import { RowErrors } from './RowErrors';
import { readMembers, sendSheet, trace } from './sheetFile';

async function offerTemplate() {
  const { alertRepeat } = rootStore;
  const link = templateLink();
  const title = '请在网页打开以下链接下载Excel模版';
  if (!(await alertRepeat.tapConfirmBase({ title, contentText: link, confirmText: '复制链接' }))) return;
  await clipboard.copy(link).then(() => toastSuccess('复制成功'), alertRepeat.rejectWith);
}

function waysOf(close: () => void): Ways {
  const { alertOther, alertRepeat, config, nav } = rootStore;
  const again = VipBatchAddDialog.show;
  const open = (route: RouteName, params?: object) => {
    close();
    nav.navigate(route, params);
  };
  return {
    close,
    template: offerTemplate,
    example: () => open('Web', { title: '操作示例', url: exampleLink() }),
    service: () => open('StadiumInfoSettingVipUploadContactCustomer', { callback: again }),

    async sheet() {
      const sheet = await quietly(whileHere(readMembers()));
      if (!sheet) return;
      const { members: memberList, faultyRows } = sheet;
      if (memberList.length && !faultyRows) {
        trace('获取到的会员列表', { rows: memberList.length });
        open('StadiumInfoSettingVipMultiAdd', { memberList });
        trace('执行跳转');
        trace('关闭弹窗');
        return;
      }
      close();
      const details = faultyRows ? <RowErrors {...sheet} /> : undefined;
      // With a number at hand the dialog needs no network.
      const mobile = config.servicePhone;
      CompositeDialogs.tapContactCustomerServiceForUploadVip(
        { mobile, details, callback: again },
        alertOther,
      );
    },

    async phoneBook() {
      const { contact } = permissionHelper;
      if (await contact.check()) return open('StadiumInfoSettingVipAddFromContact');
      if (!(await alertRepeat.tapConfirmBase(phoneBookQuestion))) return;
      open('StadiumInfoSettingVipAddFromContact', { first: true });
      await contact.request();
    },

    async help() {
      const uploads = await alertRepeat.tapConfirmBase({
        title: <FailureHelp />,
        cancelText: '逐个添加用户',
        confirmText: '上传',
        // The back key only closes it.
        backWithCancel: false,
        onHardwareBackPress: () => Boolean(alertRepeat.hide()),
        onOutside: () => alertRepeat.hide(),
        cancelCallback: () => open('StadiumInfoSettingVipAdd'),
      });
      if (uploads && (await sendSheet())) close();
    },
  };
}

/** The ways to add many members at once, over the member list. */
export const VipBatchAddDialog = {
  show: (): Promise<unknown> => ask((answer) => <BatchWays {...waysOf(() => answer())} />),
};
