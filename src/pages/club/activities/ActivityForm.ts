import { FormBase } from 'kovan-state/FormBase';
import { rootStore } from 'kovan-state/rootStore';
import { stillHere } from 'kovan-state/scope';
import { toastInfo, toastSuccess } from 'kovan-state/toast';
import { dayjs, now } from 'kovan-util/clock';
import { handled, quietly } from 'kovan-util/failure';
import { reaction, toJS } from 'mobx';
import { reloadUser } from '@/stores/accounts/profile';
import { activityService } from '@/stores/club/activityService';
import { refreshActivities, refreshClubs } from '@/stores/club/events';
import type { NewActivity, PaymentDemand } from '@/stores/club/types';
import { timers } from '@/stores/core/timers';
import { ActivityCourts } from './ActivityCourts';
import { type ActivityFields, blankActivity, deadlineFault, fewestPlayers } from './form';
import numberPicker from './PickerNumber';

const paymentPause = 500;

/** For so long an order is taken to wait for its payment. */
const payableMinutes = 10;

/** What depends on the courts and their time. */
const unsettled = { max_number: '', success_min_number: '', success_deadline: '' };

const done = '活动创建成功';

/** What the servers want to be paid, if anything, for the activity that was sent as this text. */
function dueOf(demand: PaymentDemand | null, activity: string) {
  if (demand?.action !== 'pay' || !demand.params) return undefined;
  const until = now().add(payableMinutes, 'minute').valueOf();
  return { order: demand.params, fen: Number(demand.params.real_cost) || 0, activity, until };
}

/** A game or a challenge that the manager starts, with the courts that it locks. */
export class ActivityForm extends FormBase<ActivityFields> {
  readonly courts = new ActivityCourts();
  #due: ReturnType<typeof dueOf>;
  /** What was started last. */
  #started = '';
  #stop: (() => void) | undefined;

  constructor(kind: number) {
    super(blankActivity(kind));
  }

  get isChanged() {
    if (this.#started === JSON.stringify(this.#activity)) return false;
    const blank = JSON.stringify(blankActivity(this.data.activity_type));
    return rootStore.cart.selectedList.length > 0 || JSON.stringify(this.data) !== blank;
  }

  open() {
    const { cart, bookingDateStadium: dates } = rootStore;
    const opened = this.courts.open();
    this.#stop = reaction(
      () => [dates.start_time, dates.end_time, ...cart.selectedGroundIds].join(),
      () => Object.assign(this.data, unsettled),
    );
    return opened;
  }

  close() {
    this.#stop?.();
    if (this.#due && this.courts.isLatest) rootStore.cart.hidePay();
    this.courts.close();
  }

  async pickTotal() {
    const { data } = this;
    const most = rootStore.cart.maxLimitPlayers;
    const chosen = data.max_number || fewestPlayers;
    const total = await quietly(numberPicker.pickerWithFrom(chosen, fewestPlayers, most, '总人数'));
    if (!total) return;
    data.max_number = total;
    if (Number(data.success_min_number) > Number(total)) data.success_min_number = '';
  }

  async pickLeast() {
    const { data } = this;
    const total = Number(data.max_number) || fewestPlayers;
    const most = Math.max(fewestPlayers, Math.min(rootStore.cart.maxLimitPlayers / 2, total));
    const chosen = data.success_min_number || fewestPlayers;
    const least = await quietly(numberPicker.pickerWithFrom(chosen, fewestPlayers, most, '最少参与人数'));
    if (least) data.success_min_number = least;
  }

  async pickDeadline() {
    const { lead, time } = this.courts;
    const { start_time, tipText } = time.view;
    if (!start_time) return toastInfo(tipText);
    const latest = dayjs(start_time).subtract(lead, 'minute').format('YYYY-MM-DD HH:mm');
    const options = { defaultValue: latest, enableString: true, fromYear: 2019 } as const;
    const deadline = await quietly(rootStore.picker.datetime(options));
    if (!deadline) return;
    const fault = deadlineFault(deadline, time.view.start_time, lead);
    if (fault) toastInfo(fault);
    else this.data.success_deadline = deadline;
  }

  get #activity(): NewActivity {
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

  /** For a form that keeps its rules. `leave` closes it once there is an activity. */
  async submit(leave: () => void) {
    const { activityControllerInstance: activities } = rootStore.club;
    const { courts, data } = this;
    const activity = JSON.stringify(this.#activity);
    // The order that waits for its payment holds the court: to this form it looks taken.
    if (this.#due?.activity === activity && now().isBefore(this.#due.until)) return this.#askToPay(leave);
    const fault =
      courts.missing?.text ??
      // It may have passed while the rest was filled in.
      deadlineFault(data.success_deadline, courts.time.view.start_time, courts.lead);
    if (fault) return toastInfo(fault);
    const isHere = stillHere();
    const { data: demand } = await this.sendChange('submit', {
      send: () => activityService.postAddActivity(this.#activity),
      after: ({ data }) => {
        this.#due = dueOf(data, activity);
        if (!this.#due && data?.action !== 'recharge') this.#started = activity;
      },
      message: '正在处理中',
      done: ({ data }) => !this.#due && data?.action !== 'recharge' && done,
      reload: this.#reload,
      refused: this.#onRefusal,
      // After a lost answer any further activity of the club may be the second one.
      once: { of: `activity ${rootStore.club.id}`, act: '发起', records: '“我的活动”里是否已有该活动' },
    });
    if (activities.isKovanBalanceCharge(demand)) return;
    if (!this.#due) return leave();
    await timers.pause(paymentPause);
    if (isHere()) this.#askToPay(leave);
  }

  /** Somebody else may have been quicker. */
  readonly #onRefusal = () => {
    if (this.courts.isLatest) this.courts.time.recheck();
  };

  readonly #reload = () => {
    refreshClubs();
    refreshActivities();
    quietly(rootStore.club.clubInfoManagerControllerInstance.getClubDetail());
    return reloadUser();
  };

  #askToPay(leave: () => void) {
    const { alert, cart } = rootStore;
    const { order, fen } = this.#due!;
    const once = {
      of: `activity's payment ${rootStore.club.id}`,
      act: '支付',
      records: '“我的活动”里是否已有该活动',
    };
    const pay = () => handled(cart.tapPayActivity(order, () => this.#finish(leave), once));
    alert.tapCartPay({ fee: fen, callback: pay });
  }

  /** The club's home, from where one comes here, lies beneath. */
  #finish(leave: () => void) {
    this.#due = undefined;
    toastSuccess(done);
    leave();
    this.#reload();
  }
}
