import { fetchWith } from 'kovan-state/alerts';
import { FormBase } from 'kovan-state/FormBase';
import { rootStore } from 'kovan-state/rootStore';
import { place } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { isRefusal } from 'kovan-util/apiResult';
import { dayjs, now } from 'kovan-util/clock';
import { Failure, handled, quietly } from 'kovan-util/failure';
import { reaction, toJS } from 'mobx';
import { deliver, mayRepeat } from '@/pages/marketing/sending';
import { activityService } from '@/stores/club/activityService';
import { inClub } from '@/stores/club/context';
import { refreshActivities, refreshClubs } from '@/stores/club/events';
import type { NewActivity } from '@/stores/club/types';
import { timers } from '@/stores/core/timers';
import { ActivityCourts } from './ActivityCourts';
import { type ActivityFields, blankActivity, deadlineFault, fewestPlayers, pickNumber } from './form';

const paymentPause = 500;

/** For so long an order is taken to wait for its payment. */
const payableMinutes = 10;

/** What depends on the courts and their time. */
const unsettled = { max_number: '', success_min_number: '', success_deadline: '' };

/** A game or a challenge that the manager starts, with the courts that it locks. */
export class ActivityForm extends FormBase<ActivityFields> {
  readonly courts = new ActivityCourts();
  /** What the servers want to be paid, and for which activity. */
  #due: { order: Record<string, unknown>; fen: number; activity: string; until: number } | undefined;
  #stop: (() => void) | undefined;

  constructor(kind: number) {
    super(blankActivity(kind));
  }

  get isChanged() {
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
    const total = await pickNumber(fewestPlayers, most, data.max_number || fewestPlayers, '总人数');
    if (!total) return;
    data.max_number = total;
    if (Number(data.success_min_number) > Number(total)) data.success_min_number = '';
  }

  async pickLeast() {
    const { data } = this;
    const total = Number(data.max_number) || fewestPlayers;
    const most = Math.max(fewestPlayers, Math.min(rootStore.cart.maxLimitPlayers / 2, total));
    const least = await pickNumber(
      fewestPlayers,
      most,
      data.success_min_number || fewestPlayers,
      '最少参与人数',
    );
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
    // After a lost answer any further activity of the club may be the second one.
    const subject = `activity ${rootStore.club.id}`;
    if (!(await mayRepeat(subject, '“我的活动”里是否已有该活动', '发起'))) return;
    const from = place();
    const { data: demand } = await fetchWith('club.addActivity', {
      message: '正在处理中',
      callback: () => deliver(subject, () => inClub(activityService.postAddActivity(this.#activity))),
    }).catch((cause) => {
      this.#onFail(cause);
      throw cause;
    });
    this.#due = undefined;
    if (activities.isKovanBalanceCharge(demand)) return;
    if (demand?.action !== 'pay' || !demand.params) return this.#finish(leave);
    const until = now().add(payableMinutes, 'minute').valueOf();
    this.#due = { order: demand.params, fen: Number(demand.params.real_cost) || 0, activity, until };
    await timers.pause(paymentPause);
    if (from === place()) this.#askToPay(leave);
  }

  #onFail(cause: unknown) {
    const { busy } = Failure.from(cause);
    if (busy) return;
    // Somebody else may have been quicker. Without an answer it may be this very activity that holds the court.
    if (!isRefusal(cause)) this.#tellLists();
    else if (this.courts.isLatest) this.courts.time.recheck();
  }

  #tellLists() {
    refreshClubs();
    refreshActivities();
  }

  #askToPay(leave: () => void) {
    const { alert, cart } = rootStore;
    const { order, fen } = this.#due!;
    const pay = () => handled(cart.tapPayActivity(order, () => this.#finish(leave)));
    alert.tapCartPay({ fee: fen, callback: pay });
  }

  /** The club's home, from where one comes here, lies beneath. */
  #finish(leave: () => void) {
    this.#due = undefined;
    toastInfo('活动创建成功');
    leave();
    this.#tellLists();
    quietly(rootStore.club.clubInfoManagerControllerInstance.getClubDetail());
  }
}
