import { rowsOf } from 'kovan-component/list/PagedList';
import { confirm } from 'kovan-state/alerts';
import { findRow } from 'kovan-state/findRow';
import { RecordForm } from 'kovan-state/RecordForm';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { requireData } from 'kovan-util/apiResult';
import { filter, phoneText } from 'kovan-util/phone';
import { reloadTraining } from '@/stores/training/changes';
import { type TraineeRecord, traineeService } from '@/stores/training/traineeService';
import type { MemberFields } from '../rules';

export type MemberParams = Partial<Pick<TraineeRecord, 'id' | 'trainee_name' | 'user_mobile'>>;

const fieldsOf = ({ trainee_name = '', user_mobile }: MemberParams): MemberFields => ({
  name: trainee_name,
  mobile: phoneText(user_mobile),
});

const names = { name: '姓名', mobile: '电话' };

/**
 * Form for adding or editing a group member. If saving or deleting fails, its methods show the error and
 * reject.
 */
export class GroupMemberForm extends RecordForm<MemberFields> {
  /** 0 for a new member. */
  readonly id: number;

  constructor(member: MemberParams = {}) {
    super(fieldsOf(member));
    this.id = Number(member.id) || 0;
  }

  /** Asks for confirmation, then saves the member. Resolves to false if cancelled. */
  async save() {
    if (!(await confirm({ title: '确定要保存吗？' }))) return false;
    const { id } = this;
    const { venue } = currentScope();
    const { postCreateMember, postUpdateMember } = traineeService;
    await this.sendChange('save', {
      before: () => !id || this.catchUp(this.#read(), names),
      send: () => {
        const member = { name: this.data.name, mobile: filter(this.data.mobile) };
        return requireData(id ? postUpdateMember(venue, { id, ...member }) : postCreateMember(venue, member));
      },
      message: '保存中',
      successText: id ? '编辑成功' : '添加成功',
      reload: () => reloadTraining('members'),
      repeatGuard: id ? undefined : { key: `trainee ${venue}`, action: '添加', shownIn: '成员列表' },
    });
    return true;
  }

  async #read() {
    const { venue } = currentScope();
    const loadPage = async (page: number) => {
      const { data } = await traineeService.getMemberList(venue, rootStore.coach.info.id, page);
      return { data: rowsOf(data) as TraineeRecord[] };
    };
    return fieldsOf(await findRow(this.id, loadPage));
  }

  /** Asks for confirmation, then deletes the member. Resolves to false if cancelled. */
  async remove() {
    if (!(await confirm({ title: '确定删除该成员吗？', danger: true }))) return false;
    await this.sendChange('remove', {
      send: () => traineeService.postDeleteMember(this.id),
      message: '删除中',
      successText: '删除成功',
      reload: () => reloadTraining('members'),
    });
    return true;
  }
}
