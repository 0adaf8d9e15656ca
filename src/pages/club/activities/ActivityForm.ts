import { FormBase } from 'kovan-state/FormBase';
import { rootStore } from 'kovan-state/rootStore';
import { trackScreen } from 'kovan-state/scope';
import { toastInfo, toastSuccess } from 'kovan-state/toast';
import { dayjs, now } from 'kovan-util/clock';
import { ignoreFailure, markHandled } from 'kovan-util/failure';
import { reaction, toJS } from 'mobx';
import { reloadUser } from '@/stores/accounts/profile';
import { activityService } from '@/stores/club/activityService';
import { refreshActivities, refreshClubs } from '@/stores/club/events';
import type { NewActivity, PaymentDemand } from '@/stores/club/types';
import { timers } from '@/stores/core/timers';
import { ActivityCourts } from './ActivityCourts';
import { type ActivityFields, blankActivity, deadlineFault, minPlayers } from './form';
import numberPicker from './PickerNumber';

const paymentPause = 500;

/** How long the servers are assumed to keep an unpaid order, in minutes. */
const payableMinutes = 10;

/** The fields that are cleared when the courts or the time change. */
const clearedFields = { max_number: '', success_min_number: '', success_deadline: '' };

const done = '活动创建成功';

/**
 * Returns the payment that the servers ask for, if any. `activity` is the activity that has to be paid for,
 * as JSON.
 */
function pendingPaymentOf(demand: PaymentDemand | null, activity: string) {
  if (demand?.action !== 'pay' || !demand.params) return undefined;
  const until = now().add(payableMinutes, 'minute').valueOf();
  return { order: demand.params, fen: Number(demand.params.real_cost) || 0, activity, until };
}

/** The form for a new game or challenge. Also lets the manager choose the courts to reserve for it. */
export class ActivityForm extends FormBase<ActivityFields> {
  readonly courts = new ActivityCourts();
  #pendingPayment: ReturnType<typeof pendingPaymentOf>;
  /** The activity that was created last, as JSON. */
  #createdJson = '';
  #stop: (() => void) | undefined;

  constructor(kind: number) {
    super(blankActivity(kind));
  }

  get isChanged() {
    if (this.#createdJson === JSON.stringify(this.#newActivity)) return false;
    const blank = JSON.stringify(blankActivity(this.data.activity_type));
    return rootStore.cart.selectedList.length > 0 || JSON.stringify(this.data) !== blank;
  }

  open() {
    const { cart, bookingDateStadium: dates } = rootStore;
    const opened = this.courts.open();
    this.#stop = reaction(
      () => [dates.start_time, dates.end_time, ...cart.selectedGroundIds].join(),
      () => Object.assign(this.data, clearedFields),
    );
    return opened;
  }

  close() {
    this.#stop?.();
    if (this.#pendingPayment && this.courts.isLatest) rootStore.cart.hidePay();
    this.courts.close();
  }

  async pickTotal() {
    const { data } = this;
    const maxTotal = rootStore.cart.maxLimitPlayers;
    const chosen = data.max_number || minPlayers;
    const total = await ignoreFailure(numberPicker.pickerWithFrom(chosen, minPlayers, maxTotal, '总人数'));
    if (!total) return;
    data.max_number = total;
    if (Number(data.success_min_number) > Number(total)) data.success_min_number = '';
  }

  async pickMinimum() {
    const { data } = this;
    const total = Number(data.max_number) || minPlayers;
    const maxMinimum = Math.max(minPlayers, Math.min(rootStore.cart.maxLimitPlayers / 2, total));
    const chosen = data.success_min_number || minPlayers;
    const minimum = await ignoreFailure(
      numberPicker.pickerWithFrom(chosen, minPlayers, maxMinimum, '最少参与人数'),
    );
    if (minimum) data.success_min_number = minimum;
  }

  async pickDeadline() {
    const { leadMinutes, time } = this.courts;
    const { start_time, tipText } = time.view;
    if (!start_time) return toastInfo(tipText);
    const latest = dayjs(start_time).subtract(leadMinutes, 'minute').format('YYYY-MM-DD HH:mm');
    const options = { defaultValue: latest, enableString: true, fromYear: 2019 } as const;
    const deadline = await ignoreFailure(rootStore.picker.datetime(options));
    if (!deadline) return;
    const fault = deadlineFault(deadline, time.view.start_time, leadMinutes);
    if (fault) toastInfo(fault);
    else this.data.success_deadline = deadline;
  }

  get #newActivity(): NewActivity {
    const { agrees, ...chosen } = toJS(this.data);
    const { date, start_time, end_time } = this.courts.time.view;
    return {
      ...chosen,
      date: date.date,
      starttime: start_time,
      endtime: end_time,
      ground_ids: rootStore.cart.selectedGroundIds.join(),
    };
  }

  /** Creates the activity. Expects a valid form; `leave` closes it once the activity exists. */
  async submit(leave: () => void) {
    const { activityControllerInstance: activities } = rootStore.club;
    const { courts, data } = this;
    const activityJson = JSON.stringify(this.#newActivity);
    // If this activity only has to be paid for, go straight to the payment. Its unpaid order holds the
    // courts, so the check below would find them taken.
    if (this.#pendingPayment?.activity === activityJson && now().isBefore(this.#pendingPayment.until))
      return this.#askToPay(leave);
    const fault =
      courts.missing?.text ??
      // Check the deadline again: it may have passed while the rest was being filled in.
      deadlineFault(data.success_deadline, courts.time.view.start_time, courts.leadMinutes);
    if (fault) return toastInfo(fault);
    const isHere = trackScreen();
    const { data: demand } = await this.sendChange('submit', {
      send: () => activityService.postAddActivity(this.#newActivity),
      onSuccess: ({ data }) => {
        this.#pendingPayment = pendingPaymentOf(data, activityJson);
        if (!this.#pendingPayment && data?.action !== 'recharge') this.#createdJson = activityJson;
      },
      message: '正在处理中',
      successText: ({ data }) => !this.#pendingPayment && data?.action !== 'recharge' && done,
      reload: this.#reload,
      onRefused: this.#onRefusal,
      // The key covers all activities of the club: after a lost response, any new one may be a duplicate.
      repeatGuard: {
        key: `activity ${rootStore.club.id}`,
        action: '发起',
        shownIn: '“我的活动”里是否已有该活动',
      },
    });
    if (activities.isKovanBalanceCharge(demand)) return;
    if (!this.#pendingPayment) return leave();
    await timers.pause(paymentPause);
    if (isHere()) this.#askToPay(leave);
  }

  /** Reloads the available courts, because someone else may have booked one. */
  readonly #onRefusal = () => {
    if (this.courts.isLatest) this.courts.time.recheckAvailability();
  };

  readonly #reload = () => {
    refreshClubs();
    refreshActivities();
    ignoreFailure(rootStore.club.clubInfoManagerControllerInstance.getClubDetail());
    return reloadUser();
  };

  #askToPay(leave: () => void) {
    const { alert, cart } = rootStore;
    const { order, fen } = this.#pendingPayment!;
    const once = {
      key: `activity's payment ${rootStore.club.id}`,
      action: '支付',
      shownIn: '“我的活动”里是否已有该活动',
    };
    const pay = () => markHandled(cart.tapPayActivity(order, () => this.#finish(leave), once));
    alert.tapCartPay({ fee: fen, callback: pay });
  }

  /** Closes the form, which leads back to the club's home page, and reloads what has changed. */
  #finish(leave: () => void) {
    this.#pendingPayment = undefined;
    toastSuccess(done);
    leave();
    this.#reload();
  }
}
