import { confirm } from 'kovan-state/alerts';
import { rootStore, type Stores } from 'kovan-state/rootStore';
import { ifSameScreen } from 'kovan-state/scope';
import { unreachableFailure } from 'kovan-util/apiResult';
import { markHandled } from 'kovan-util/failure';
import { filter } from 'kovan-util/phone';
import { delay } from 'kovan-util/tools';
import type { ReactNode } from 'react';
import { alertService } from './alertService';

type AlertStore = Stores['alert'];
type CallOptions = NonNullable<Parameters<AlertStore['tapCallMobile']>[1]>;

interface ServiceOptions {
  /** Phone number of customer service. Default: the number from the servers. */
  mobile?: string;
  alert?: AlertStore;
  onOpenCall?: () => unknown;
}

interface SaveOptions {
  mobile?: string;
  logOnSave?: () => unknown;
  logOnContact?: () => unknown;
}

declare global {
  /**
   * Whether the dialog about the approval of the venue's application is open or has been confirmed. In either
   * case, it isn't opened again.
   */
  var __tapJoinCheckSuccessStatus: boolean | undefined;
}

/** Loads the contents of the dialogs when the first one opens. */
const load = () =>
  import('./cards').catch((): never => {
    throw unreachableFailure();
  });
const cards = () => load().catch(rootStore.alert.rejectWith);

/** Width of the dialogs. Their pictures need more room than text. */
const width = 718;

type Cards = Awaited<ReturnType<typeof load>>;

/**
 * Opens a dialog with one of the cards from `cards.ts`. If `knownPhone` is empty, requests the phone number
 * of customer service first.
 *
 * Waits a moment before opening, because a dialog that is still closing occupies the alert store. If the user
 * leaves the screen in the meantime, the dialog doesn't open.
 */
function openCard(
  knownPhone: string,
  alert: AlertStore,
  createDialog: (phone: string, all: Cards) => CallOptions & { title: ReactNode },
) {
  const open = async () => {
    const phone = knownPhone || (await rootStore.config.fetchBusinessServicePhone(true, ifSameScreen));
    const [loadedCards] = await ifSameScreen(Promise.all([load(), delay(200)])).catch(
      rootStore.alert.rejectWith,
    );
    alert.tapCallMobile(filter(phone), createDialog(phone, loadedCards));
    return phone;
  };
  return markHandled(open());
}

/** Shows how to reach customer service. `given` can also be just the phone number. */
function tapContactCustomerService(given: ServiceOptions | string = {}) {
  const options: ServiceOptions = typeof given === 'string' ? { mobile: given } : given;
  const { mobile = '', alert = rootStore.alert, onOpenCall } = options;
  return openCard(mobile, alert, (phone, { ServiceQrDialogCard }) => ({
    title: <ServiceQrDialogCard phone={phone} alert={alert} onOpenCall={onOpenCall} />,
    width,
  }));
}

/**
 * Dialogs with more than plain text: about customer service, the demo venue and the approval of a venue's
 * application.
 */
export const CompositeDialogs = {
  tapContactCustomerService,
  // Old names, kept for code outside this repository.
  tapContactCustomerServiceAlert: tapContactCustomerService,
  tapContactCustomerServiceParams: tapContactCustomerService,

  /**
   * Tells the manager that an import of members has failed, and how to reach customer service. `callback`
   * restarts the import. `details` explains what is wrong with the file.
   */
  tapContactCustomerServiceForUploadVip(
    { mobile = '', callback, details }: SaveOptions & { callback?: () => unknown; details?: ReactNode },
    alert: AlertStore = rootStore.alert,
  ) {
    return openCard(mobile, alert, (phone, { ImportFailedServiceCard }) => ({
      title: <ImportFailedServiceCard phone={phone} details={details} />,
      width,
      footerVisible: true,
      cancelText: '返回',
      confirmText: '重新上传',
      callback() {
        alert.hide();
        callback?.();
      },
    }));
  },

  tapContactCustomerServiceIntro(
    { mobile = '', logOnSave, logOnContact }: SaveOptions,
    alert: AlertStore = rootStore.alert,
  ) {
    return openCard(mobile, alert, (phone, { ServiceQrSaveSheet }) => ({
      title: (
        <ServiceQrSaveSheet phone={phone} alert={alert} logOnSave={logOnSave} logOnContact={logOnContact} />
      ),
      width: 750,
      withClose: true,
    }));
  },

  /**
   * Tells the user that this is the demo venue. One button opens an introduction to the booking platform,
   * from which the user returns to this dialog.
   */
  async tapShowDemoTip(callback?: () => unknown) {
    const { nav } = rootStore;
    const { DemoVenueTip } = await cards();
    return confirm({
      title: <DemoVenueTip />,
      width,
      cancelText: '查看平台介绍',
      confirmText: '进入演示场馆',
      backWithCancel: false,
      async callback() {
        await alertService.getViewPlatform().catch(() => {});
        callback?.();
      },
      cancelCallback() {
        nav.setFromPage('DemoAccount');
        nav.callback = callback;
        nav.navigatePure('PlatformIntro');
      },
    });
  },

  /**
   * Tells the manager that the venue's application was approved. `callback` opens the venue's settings, and
   * has to close the dialog. Resolves once the dialog has closed.
   */
  async tapJoinCheckSuccess(callback: () => unknown, date = '', cancellable = false) {
    const { ApplyApprovedCard } = await cards();
    if (globalThis.__tapJoinCheckSuccessStatus) return;
    globalThis.__tapJoinCheckSuccessStatus = true;
    await rootStore.alertRepeat.tapAlertBase({
      title: <ApplyApprovedCard date={date} callback={callback} />,
      width,
      footerVisible: false,
      backWithCancel: cancellable,
      canCancel: cancellable,
      cancelCallback() {
        globalThis.__tapJoinCheckSuccessStatus = false;
      },
    });
  },
};
