import { confirm, notice, sendChange } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import type { RouteArgs, RouteName } from 'kovan-state/routes';
import { trackScreen } from 'kovan-state/scope';
import { toastClose, toastInfo } from 'kovan-state/toast';
import { digest } from 'kovan-util/digest';
import { Failure } from 'kovan-util/failure';
import { observable } from 'mobx';
import type { CheckedMap } from '@/components/people/CheckedRows';
import { reloadUser } from '@/stores/accounts/profile';
import { marketingService, type PrecisionMarketingMessage } from '@/stores/marketing/marketingService';
import type { VenueMember } from '@/stores/members/memberService';
import type { VenuePlayer } from '@/stores/people/playerTypes';
import { type Cost, confirmCost, requestPrice } from '../cost';

/** The selected players or members. Members are also keyed by their player id, not by their member id. */
export type CheckedPeople = CheckedMap<VenueMember & VenuePlayer>;

/**
 * The kinds of message. The servers identify a kind by its index here, and an audience by its index in
 * `audiences`.
 */
export const messageKinds = ['优惠促销', '会员卡营销', '活动赛事', '培训招生'];
export const audiences = [
  { label: '场馆球友', picker: 'StadiumInfoSettingUser', mapName: 'userCheckedMap' },
  { label: '场馆会员', picker: 'StadiumInfoSettingVip', mapName: 'vipCheckedMap' },
] as const;

const costByStatus: Record<string, Cost | undefined> = { 0: 'none', 1: 'charged', 2: 'short' };

async function post(message: PrecisionMarketingMessage) {
  const { code, data } = await marketingService.postMessage(message);
  const cost = costByStatus[String(data?.status)];
  // If the status is missing or unknown, fail as a server error: the message may or may not have been sent.
  if (!cost) throw new Failure(data?.message, { code, isServerError: true });
  return { cost, text: data?.message };
}

/** Thrown if the balance no longer covers the cost, although it did when the cost was checked. */
class InsufficientBalance extends Failure {}

const noContentText = '请先填写营销内容';

/** State of the form for a marketing message, with the people selected in each picker. */
export class PushForm {
  @observable accessor info_type: number;
  @observable accessor content = '';
  @observable accessor user_type = 0;
  userCheckedMap: CheckedPeople = {};
  vipCheckedMap: CheckedPeople = {};
  #sentContent = '';

  /** An `info_type` of -1 means that no kind has been chosen yet. */
  constructor(
    readonly stadium_id: number,
    info_type = 0,
  ) {
    this.info_type = info_type;
  }

  /**
   * Whether leaving would lose an unsent message. After sending, the text stays in the form, so that it can
   * be sent to others.
   */
  get isChanged() {
    return this.content !== '' && this.content !== this.#sentContent;
  }

  /** Error message if nothing has been typed yet, otherwise `undefined`. */
  get missing() {
    return this.content.trim() ? undefined : noContentText;
  }

  /** Returns the params for opening the picker of the chosen audience. */
  pickerParams(pushCallback: (checked: CheckedPeople) => unknown) {
    const { mapName } = audiences[this.user_type];
    return {
      title: '球友精准营销',
      checkbox: true,
      checkedMap: this[mapName],
      onCheckedUserCallback: (checked: CheckedPeople) => {
        this[mapName] = checked;
      },
      pushCallback,
    };
  }

  /**
   * Finds out the cost with a test request, asks for confirmation, and sends the message to the selected
   * people. On success, opens the screen `next` and resolves to true.
   */
  async push<Name extends RouteName>(
    checked: CheckedMap<{ mobile?: string }>,
    next: Name,
    ...nextParams: RouteArgs<Name>
  ): Promise<boolean> {
    const { stadium_id, info_type, content, user_type } = this;
    const people = Object.entries(checked);
    const errorText = !people.length ? '请先选择好友' : this.missing;
    if (errorText) {
      toastInfo(errorText);
      return false;
    }
    const message = {
      stadium_id,
      info_type,
      content,
      user_type,
      mobiles: people.map(([, { mobile = '' }]) => mobile).join(','),
      user_ids: people.map(([id]) => id).join(','),
    };
    const isHere = trackScreen();
    await sendChange('marketing.push', {
      async before() {
        const test = await requestPrice(() => post({ ...message, is_test: 1 }));
        if (test.cost === 'none') return confirm({ title: '确认推送?', confirmText: '确认' });
        return confirmCost(test.cost, test.text);
      },
      send: async () => {
        const { cost, text } = await post({ ...message, is_test: 0 });
        if (cost === 'short') throw new InsufficientBalance(text);
        if (cost !== 'none') {
          toastClose();
          // If the manager declines the cost, fail as a server error. The message may have been sent all the
          // same, so the next attempt has to ask before sending it again.
          if (!(isHere() && (await confirmCost(cost, text)))) throw new Failure('', { isServerError: true });
        }
        return cost === 'none' ? '营销信息已推送' : '';
      },
      onSuccess: () => {
        this.#sentContent = content;
      },
      successText: (text) => text,
      onRefused: (failure) =>
        failure instanceof InsufficientBalance && isHere() && confirmCost('short', failure.message),
      reload: reloadUser,
      repeatGuard: { key: `push ${stadium_id} ${digest(content)}`, action: '发送', shownIn: '账单记录' },
    });
    rootStore.nav.navigate(next, ...nextParams);
    return true;
  }
}

export const showRules = () =>
  notice({
    title: '精准营销推送规定',
    contentText:
      '1、只允许推送与场馆相关的信息；禁止推送与场馆经营无关的广告信息；\n2、推送内容须遵守国家法律法规；平台仅提供技术服务，不对推送内容承担任何责任；违反推送规定的，按平台规则处罚。',
    alertText: '知道了',
  });
