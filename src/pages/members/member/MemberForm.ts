import { RecordForm } from 'kovan-state/RecordForm';
import { rootStore } from 'kovan-state/rootStore';
import { ifSameScreen } from 'kovan-state/scope';
import { requireRecord } from 'kovan-util/apiResult';
import { filter, mobileFilter } from 'kovan-util/phone';
import type { Rule } from 'kovan-util/validate';
import { compareStructural, observable, toJS } from 'mobx';
import { afterListChange } from '@/stores/members/changes';
import { memberService, memberType, type VenueMember } from '@/stores/members/memberService';
import { afterRename } from '@/stores/orders/changes';
import { venueIdOf } from '@/stores/venueParams';

/**
 * Key of a setting that is stored per user and venue. If the setting is true, members who are added one after
 * another are saved without a confirmation dialog.
 */
export const NOT_NOTICE_CONFIRM_VIP_INFO = 'notNoticeConfirmVipInfo';

type Fields = Record<'vip_name' | 'mobile' | 'description', string>;

export const rules: Rule<Fields>[] = [
  { field: 'vip_name', test: 'required', message: '请填写“会员名称”' },
  { field: 'mobile', test: 'required', message: '请填写“绑定手机号”' },
  { field: 'mobile', test: 'telOrMobile', message: '请确认“绑定手机号”是否填写正确' },
];

/** Formats a phone number while it is typed: a mobile number in groups, a landline as up to 12 digits. */
export function formatPhoneInput(typed: string) {
  const digits = filter(typed);
  return /^0[1-9]/.test(digits) ? digits.slice(0, 12) : mobileFilter(typed);
}

const fieldsOf = (member?: VenueMember): Fields => ({
  vip_name: member?.name ?? '',
  mobile: formatPhoneInput(member?.mobile ?? ''),
  description: member?.description ?? '',
});

const names = { vip_name: '会员名称', mobile: '绑定手机号', description: '备注' };

/** State of the form that adds members or, if `member` is given, edits that member. */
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
   * Saves the member. If `addsAnother` is true, clears the form afterwards, ready for the next one. If the
   * member's record has changed since the manager confirmed, `confirmAgain` asks once more.
   */
  async save(addsAnother = false, confirmAgain = async () => true) {
    const { id } = this;
    const stadium_id = venueIdOf(this.member);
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
          const confirmed = toJS(this.data);
          const { data } = await ifSameScreen(requireRecord(memberService.getMember({ id }), '会员不存在'));
          if (!(await this.catchUp(fieldsOf(data), names))) return false;
          return compareStructural(toJS(this.data), confirmed) || confirmAgain();
        },
        send: () => memberService.postUpdate(bodyOf(this.data)),
        // Reload the member first, and then the pages that show their data: a new phone number connects the
        // member to another player, whose cards those pages have to load.
        reload: () => rootStore.stadiumCMember.fetchInfo(id).finally(afterRename),
      });
    const body = bodyOf(this.data);
    const count = async () =>
      Number((await memberService.getMembers({ stadium_id, page_size: 1 })).data?.total);
    const findExisting = async (countBefore: number | undefined) => {
      if (!((await count()) > countBefore!)) return undefined;
      const { data } = await memberService.getMembers({ stadium_id, search_key: body.mobile });
      return data?.data?.find(({ name, mobile }) => name === body.vip_name && mobile === body.mobile);
    };
    await this.sendChange<unknown>('submit', {
      send: () => memberService.postAdd(body),
      successText: '添加成功',
      reload: afterListChange,
      repeatGuard: {
        key: `member ${stadium_id}`,
        action: '添加',
        shownIn: '会员列表',
        readBefore: count,
        findExisting,
      },
    });
    if (addsAnother) this.startNext();
  }

  startNext() {
    this.reset();
    this.known = toJS(this.data);
    this.add_count++;
  }

  remove() {
    return this.sendChange('delete', {
      send: () => memberService.postDelete({ stadium_id: venueIdOf(this.member), id: this.id }),
      reload: afterRename,
    });
  }
}
