import { confirm, notice, sendChange } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import type { Given, RouteName } from 'kovan-state/routes';
import { stillHere } from 'kovan-state/scope';
import { toastClose, toastInfo } from 'kovan-state/toast';
import { digest } from 'kovan-util/digest';
import { Failure } from 'kovan-util/failure';
import { observable } from 'mobx';
import type { CheckedMap } from '@/components/people/Ticks';
import { reloadUser } from '@/stores/accounts/profile';
import { marketingService, type PrecisionMarketingMessage } from '@/stores/marketing/marketingService';
import type { VenueMember } from '@/stores/members/memberService';
import type { VenuePlayer } from '@/stores/people/playerTypes';
import { agreeToCost, askPrice, type Cost } from '../cost';

/** Players or members, as their picker has ticked them. */
export type Checked = CheckedMap<VenueMember & VenuePlayer>;

/** The servers know a kind and an audience by its place. */
export const kinds = ['优惠促销', '会员卡营销', '活动赛事', '培训招生'];
export const audiences = [
  { label: '场馆球友', picker: 'StadiumInfoSettingUser', ticks: 'userCheckedMap' },
  { label: '场馆会员', picker: 'StadiumInfoSettingVip', ticks: 'vipCheckedMap' },
] as const;

const costs: Record<string, Cost | undefined> = { 0: 'none', 1: 'charged', 2: 'short' };

async function post(message: PrecisionMarketingMessage) {
  const { code, data } = await marketingService.postMessage(message);
  const cost = costs[String(data?.status)];
  // Any other status, or none, leaves open whether it has gone out.
  if (!cost) throw new Failure(data?.message, { code, isServerError: true });
  return { cost, text: data?.message };
}

/** The balance has run out since the test. */
class Unpaid extends Failure {}

const noText = '请先填写营销内容';

/** A message that is being written, and whom each picker had ticked for it. */
export class PushForm {
  @observable accessor info_type: number;
  @observable accessor content = '';
  @observable accessor user_type = 0;
  userCheckedMap: Checked = {};
  vipCheckedMap: Checked = {};
  #sent = '';

  /** With -1 no kind is chosen yet. */
  constructor(
    readonly stadium_id: number,
    info_type = 0,
  ) {
    this.info_type = info_type;
  }

  /** Whether leaving loses a text. One that has gone out may still be sent to others. */
  get isChanged() {
    return this.content !== '' && this.content !== this.#sent;
  }

  get missing() {
    return this.content.trim() ? undefined : noText;
  }

  /** What every picker is opened with. */
  pickerParams(pushCallback: (checked: Checked) => unknown) {
    const { ticks } = audiences[this.user_type];
    return {
      title: '球友精准营销',
      checkbox: true,
      checkedMap: this[ticks],
      onCheckedUserCallback: (checked: Checked) => {
        this[ticks] = checked;
      },
      pushCallback,
    };
  }

  /**
   * Sends the message twice: as a test, which says what it costs, and then to those who are ticked. Answers
   * whether it has gone out; then the screen `next` says so.
   */
  async push<Name extends RouteName>(
    checked: CheckedMap<{ mobile?: string }>,
    next: Name,
    ...given: Given<Name>
  ): Promise<boolean> {
    const { stadium_id, info_type, content, user_type } = this;
    // Numbers as keys come in rising order, so that the lists match.
    const people = Object.entries(checked);
    const refusal = !people.length ? '请先选择好友' : this.missing;
    if (refusal) {
      toastInfo(refusal);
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
    const isHere = stillHere();
    await sendChange('marketing.push', {
      async before() {
        const test = await askPrice(() => post({ ...message, is_test: 1 }));
        if (test.cost === 'none') return confirm({ title: '确认推送?', confirmText: '确认' });
        return agreeToCost(test.cost, test.text);
      },
      send: async () => {
        const { cost, text } = await post({ ...message, is_test: 0 });
        if (cost === 'short') throw new Unpaid(text);
        if (cost !== 'none') {
          toastClose();
          // It may have gone out, whatever he says now: after a no, the next one asks first.
          if (!(isHere() && (await agreeToCost(cost, text)))) throw new Failure('', { isServerError: true });
        }
        return cost === 'none' ? '营销信息已推送' : '';
      },
      after: () => {
        this.#sent = content;
      },
      done: (text) => text,
      refused: (failure) => failure instanceof Unpaid && isHere() && agreeToCost('short', failure.message),
      reload: reloadUser,
      once: { of: `push ${stadium_id} ${digest(content)}`, act: '发送', records: '账单记录' },
    });
    rootStore.nav.navigate(next, ...given);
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
