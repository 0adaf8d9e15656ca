import { RecordForm } from 'kovan-state/RecordForm';
import { rootStore } from 'kovan-state/rootStore';
import { whileHere } from 'kovan-state/scope';
import { existing } from 'kovan-util/apiResult';
import { filter, mobileFilter } from 'kovan-util/phone';
import type { Rule } from 'kovan-util/validate';
import { compareStructural, observable, toJS } from 'mobx';
import { afterListChange } from '@/stores/members/changes';
import { memberService, memberType, type VenueMember } from '@/stores/members/memberService';
import { venueOf } from '@/stores/ofVenue';
import { afterRename } from '@/stores/orders/changes';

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
  mobile: groupDigits(member?.mobile ?? ''),
  description: member?.description ?? '',
});

const names = { vip_name: '会员名称', mobile: '绑定手机号', description: '备注' };

/** Adds members, or edits the given one. */
export class MemberForm extends RecordForm<Fields> {
  @observable accessor add_count = 0;
  readonly id: number;

  constructor(readonly member?: VenueMember) {
    super(fieldsOf(member));
    this.id = Number(member?.id) || 0;
  }

  get isNumberLocked() {
    const isBound = this.id > 0 && rootStore.stadium.is_demo_stadium_or_online;
    return isBound || Number(this.member?.is_contact) > 0;
  }

  get canDelete() {
    return this.id > 0 && !Number(this.member?.vip_buy_count);
  }

  /**
   * With `goesOn` the form is emptied for the next member. `agrees` asks again where a member has changed since the
   * manager agreed.
   */
  async save(goesOn = false, agrees = async () => true) {
    const { id } = this;
    const stadium_id = venueOf(this.member);
    const bodyOf = (data: Fields) => ({
      ...data,
      id,
      stadium_id,
      user_type: memberType,
      mobile: filter(data.mobile),
      valid_time_end: '',
      balance: 0,
    });
    if (id)
      return this.sendChange('submit', {
        before: async () => {
          const agreed = toJS(this.data);
          const { data } = await whileHere(existing(memberService.getMember({ id }), '会员不存在'));
          if (!(await this.catchUp(fieldsOf(data), names))) return false;
          return compareStructural(toJS(this.data), agreed) || agrees();
        },
        send: () => memberService.postUpdate(bodyOf(this.data)),
        // The record comes first: with another number, the cards are another player's.
        reload: () => rootStore.stadiumCMember.fetchInfo(id).finally(afterRename),
      });
    const body = bodyOf(this.data);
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
      once: { of: `member ${stadium_id}`, act: '添加', records: '会员列表', earlier: count, found },
    });
    if (goesOn) this.startNext();
  }

  startNext() {
    this.reset();
    this.known = toJS(this.data);
    this.add_count++;
  }

  remove() {
    return this.sendChange('delete', {
      send: () => memberService.postDelete({ stadium_id: venueOf(this.member), id: this.id }),
      reload: afterRename,
    });
  }
}
