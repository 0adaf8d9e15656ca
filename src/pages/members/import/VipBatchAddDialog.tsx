import { ask } from 'kovan-component/ask';
import { clipboard } from 'kovan-platform/clipboard';
import { permissionHelper } from 'kovan-state/permissionHelper';
import { rootStore } from 'kovan-state/rootStore';
import type { RouteName } from 'kovan-state/routes';
import { ifSameScreen } from 'kovan-state/scope';
import { toastSuccess } from 'kovan-state/toast';
import { ignoreFailure } from 'kovan-util/failure';
import { phoneBookQuestion } from '@/components/people/phoneBookQuestion';
import { CompositeDialogs } from '@/components/service/CompositeDialogs';
import { type BatchActions, BatchWays } from './BatchWays';
import { FailureHelp } from './FailureHelp';
import { exampleLink, templateLink } from './links';
import { RowErrors } from './RowErrors';
import { logImport, readMembers, sendSheet } from './sheetFile';

async function offerTemplate() {
  const { alertRepeat } = rootStore;
  const link = templateLink();
  const title = '请在网页打开以下链接下载Excel模版';
  if (!(await alertRepeat.tapConfirmBase({ title, contentText: link, confirmText: '复制链接' }))) return;
  await clipboard.copy(link).then(() => toastSuccess('复制成功'), alertRepeat.rejectWith);
}

function createActions(close: () => void): BatchActions {
  const { alertOther, alertRepeat, config, nav } = rootStore;
  const reopen = VipBatchAddDialog.show;
  const open = (route: RouteName, params?: object) => {
    close();
    nav.navigate(route, params);
  };
  return {
    close,
    template: offerTemplate,
    example: () => open('Web', { title: '操作示例', url: exampleLink() }),
    service: () => open('StadiumInfoSettingVipUploadContactCustomer', { callback: reopen }),

    async sheet() {
      const sheet = await ignoreFailure(ifSameScreen(readMembers()));
      if (!sheet) return;
      const { members: memberList, faultyRows } = sheet;
      if (memberList.length && !faultyRows) {
        logImport('获取到的会员列表', { rows: memberList.length });
        open('StadiumInfoSettingVipMultiAdd', { memberList });
        logImport('执行跳转');
        logImport('关闭弹窗');
        return;
      }
      close();
      const details = faultyRows ? <RowErrors {...sheet} /> : undefined;
      // Pass customer service's phone number, so that the dialog doesn't have to request it.
      const mobile = config.servicePhone;
      CompositeDialogs.tapContactCustomerServiceForUploadVip(
        { mobile, details, callback: reopen },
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
      const shouldUpload = await alertRepeat.tapConfirmBase({
        title: <FailureHelp />,
        cancelText: '逐个添加用户',
        confirmText: '上传',
        // The back key only closes the dialog, without running `cancelCallback`.
        backWithCancel: false,
        onHardwareBackPress: () => Boolean(alertRepeat.hide()),
        onOutside: () => alertRepeat.hide(),
        cancelCallback: () => open('StadiumInfoSettingVipAdd'),
      });
      if (shouldUpload && (await sendSheet())) close();
    },
  };
}

/** A dialog on top of the member list. It offers several ways to add many members at once. */
export const VipBatchAddDialog = {
  show: (): Promise<unknown> => ask((answer) => <BatchWays {...createActions(() => answer())} />),
};
