import { confirm } from 'kovan-state/alerts';
import { rootStore, type Stores } from 'kovan-state/rootStore';
import { whileHere } from 'kovan-state/scope';
import { unreachable } from 'kovan-util/apiResult';
import { handled } from 'kovan-util/failure';
import { filter } from 'kovan-util/phone';
import { delay } from 'kovan-util/tools';
import type { ReactNode } from 'react';
import { alertService } from './alertService';

type AlertStore = Stores['alert'];
type CallOptions = NonNullable<Parameters<AlertStore['tapCallMobile']>[1]>;

interface ServiceOptions {
  /** Without one, the number that the server gives. */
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
  /** The card about an approved application is shown or was answered, and doesn't come again. */
  var __tapJoinCheckSuccessStatus: boolean | undefined;
}

/** The cards are loaded with the first dialog that shows one. */
const load = () =>
  import('./cards').catch((): never => {
    throw unreachable();
  });
const cards = () => load().catch(rootStore.alert.rejectWith);

/** The cards' pictures need more room than a dialog of words has. */
const width = 718;

type Cards = Awaited<ReturnType<typeof load>>;

/**
 * Asks for the number if need be. The pause lets a dialog that is closing leave the store first. Whoever has left the
 * screen by then has given the card up.
 */
function openCard(
  given: string,
  alert: AlertStore,
  draw: (phone: string, all: Cards) => CallOptions & { title: ReactNode },
) {
  const open = async () => {
    const phone = given || (await rootStore.config.fetchBusinessServicePhone(true, whileHere));
    const [all] = await whileHere(Promise.all([load(), delay(200)])).catch(rootStore.alert.rejectWith);
    alert.tapCallMobile(filter(phone), draw(phone, all));
    return phone;
  };
  return handled(open());
}

/** A text is the number. */
function tapContactCustomerService(given: ServiceOptions | string = {}) {
  const options: ServiceOptions = typeof given === 'string' ? { mobile: given } : given;
  const { mobile = '', alert = rootStore.alert, onOpenCall } = options;
  return openCard(mobile, alert, (phone, { ServiceQrDialogCard }) => ({
    title: <ServiceQrDialogCard phone={phone} alert={alert} onOpenCall={onOpenCall} />,
    width,
  }));
}

/** Dialogs that show a card of their own: customer service, and what becomes of an application. */
export const CompositeDialogs = {
  tapContactCustomerService,
  // Its former names, kept for callers.
  tapContactCustomerServiceAlert: tapContactCustomerService,
  tapContactCustomerServiceParams: tapContactCustomerService,

  /** `callback` starts the import again; `details` say what was wrong. */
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

  /** Tells that this is the demo venue; the platform's introduction leads back here. */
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

  /** `callback` leads to the venue's settings; whoever gives it closes the dialog. Ends when that has closed. */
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
