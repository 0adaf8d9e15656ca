import { FormBase } from 'kovan-state/FormBase';
import { rootStore } from 'kovan-state/rootStore';
import { filter, mobileFilter } from 'kovan-util/phone';
import type { Rule } from 'kovan-util/validate';
import { observable } from 'mobx';
import { afterListChange, afterMemberChange } from '@/stores/members/changes';
import { memberService, memberType, type VenueMember } from '@/stores/members/memberService';
import { venueOf } from '@/stores/ofVenue';

/** Kept for a person and a venue: members who are added one after another are saved without the summary. */
export const NOT_NOTICE_CONFIRM_VIP_INFO = 'notNoticeConfirmVipInfo';

type Fields = Record<'vip_name' | 'mobile' | 'description', string>;

export const rules: Rule<Fields>[] = [
  { field: 'vip_name', test: 'required', message: '请填写“会员名称”' },
  { field: 'mobile', test: 'required', message: '请填写“绑定手机号”' },
  { field: 'mobile', test: 'telOrMobile', message: '请确认“绑定手机号”是否填写正确' },
];

/** A landline has up to twelve digits, and no groups. */
export function groupDigits(typed: string) {
  const digits = filter(typed);
  return /^0[1-9]/.test(digits) ? digits.slice(0, 12) : mobileFilter(typed);
}

const fieldsOf = (member?: VenueMember): Fields => ({
  vip_name: member?.name ?? '',
  mobile: member?.mobile ?? '',
  description: member?.description ?? '',
});

/** Adds members, or edits the given one. */
export class MemberForm extends FormBase<Fields> {
  @observable accessor add_count = 0;
  readonly id: number;

  constructor(readonly member?: VenueMember) {
    super(fieldsOf(member));
    this.id = Number(member?.id) || 0;
  }

  get isChanged() {
    return JSON.stringify(this.data) !== JSON.stringify(fieldsOf(this.member));
  }

  get isNumberLocked() {
    const isBound = this.id > 0 && rootStore.stadium.is_demo_stadium_or_online;
    return isBound || Number(this.member?.is_contact) > 0;
  }

  get canDelete() {
    return this.id > 0 && !Number(this.member?.vip_buy_count);
  }

  /** With `goesOn` the form is emptied for the next member. */
  async save(goesOn = false) {
    const { id } = this;
    const stadium_id = venueOf(this.member);
    const body = {
      ...this.data,
      ...{ id, stadium_id, user_type: memberType, mobile: filter(this.data.mobile) },
      ...{ valid_time_end: '', balance: 0 },
    };
    if (id)
      return this.sendChange('submit', {
        send: () => memberService.postUpdate(body),
        // The record comes first: with another number, the cards are another player's.
        reload: () => rootStore.stadiumCMember.fetchInfo(id).finally(afterMemberChange),
      });
    const count = async () =>
      Number((await memberService.getMembers({ stadium_id, page_size: 1 })).data?.total);
    const found = async (earlier: number | undefined) => {
      if (!((await count()) > earlier!)) return undefined;
      const { data } = await memberService.getMembers({ stadium_id, search_key: body.mobile });
      return data?.data?.find(({ name, mobile }) => name === body.vip_name && mobile === body.mobile);
    };
    await this.sendChange<unknown>('submit', {
      send: () => memberService.postAdd(body),
      done: '添加成功',
      reload: afterListChange,
      once: { of: 'member', act: '添加', records: '会员列表', earlier: count, found },
    });
    if (goesOn) this.startNext();
  }

  startNext() {
    this.reset();
    this.add_count++;
  }

  remove() {
    return this.sendChange('delete', {
      send: () => memberService.postDelete({ stadium_id: venueOf(this.member), id: this.id }),
      reload: afterListChange,
    });
  }
}
