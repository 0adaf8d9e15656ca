import { rowsOf } from 'kovan-component/list/PagedList';
import { Base } from 'kovan-state/Base';
import { addedTo } from 'kovan-state/doubts';
import { currentScope } from 'kovan-state/scope';
import type { ApiEnvelope } from 'kovan-util/apiResult';
import { Failure } from 'kovan-util/failure';
import { filter } from 'kovan-util/phone';
import { reloadHome } from '../home/reloadHome';
import { staffService } from './staffService';
import type { PermissionMap, StaffFields, StaffSubAccount } from './types';

declare module 'kovan-state/rootStore' {
  interface Stores {
    users: UsersStore;
  }
}

interface Reloadable {
  pull(): unknown;
}

interface StaffEdits {
  id: number;
  data: StaffFields;
  selectedPermissionMap: PermissionMap;
  /** Around the request. */
  saving?: (answer: Promise<void>) => Promise<void>;
}

const isEmpty = (data: unknown) => !data || (typeof data === 'object' && !Object.keys(data).length);

/** A reply whose data is empty has done nothing. */
async function answered(reply: Promise<ApiEnvelope>) {
  const { data, message } = await reply;
  if (isEmpty(data)) throw new Failure(message);
}

/** Changes the sub accounts of the current venue. */
export class UsersStore extends Base {
  #listRef: Reloadable | undefined;

  setListRef(list?: Reloadable) {
    this.#listRef = list;
  }

  /** A moment later, when the form has gone. The management tab counts the accounts too. */
  refreshList() {
    if (!this.#listRef) return;
    setTimeout(() => {
      if (!this.#listRef) return;
      this.#listRef.pull();
      reloadHome();
    }, 100);
  }

  /** Only one row shows it: `reload` reads that. */
  changeStatus({ user_id }: StaffSubAccount, member_status: number, reload?: () => unknown) {
    const stadium_id = currentScope().venue;
    return this.sendChange('status', {
      send: () => staffService.postStatus({ user_id, stadium_id, member_status }),
      reload,
    });
  }

  /** With the id 0 it adds an account. `before` may still change the form. */
  async save(form: StaffEdits, before?: () => unknown) {
    const { venue } = currentScope();
    const { id, saving = (answer) => answer } = form;
    const send = id ? staffService.postEdit : staffService.postAdd;
    const mobile = () => filter(form.data.mobile);
    const found = addedTo(
      async () => ({ data: rowsOf((await staffService.getUsers(venue, 1)).data) as StaffSubAccount[] }),
      (account) => filter(account.mobile) === mobile(),
    );
    await this.sendChange<unknown>('save', {
      before,
      send: () => {
        const fields = { ...form.selectedPermissionMap, ...form.data, mobile: mobile() };
        return saving(answered(send({ ...fields, id, stadium_id: venue })));
      },
      done: id ? '修改成功' : '提交成功',
      reload: this.refreshList,
      once: id ? undefined : { of: `staff ${venue}`, act: '添加', records: '子账号列表', ...found },
    });
  }

  async remove(id: number) {
    const { venue: stadium_id } = currentScope();
    await this.sendChange('remove', {
      send: () => answered(staffService.postDelete({ id, stadium_id })),
      message: '删除中',
      done: '删除成功',
      reload: this.refreshList,
    });
  }

  resetUser() {
    this.#listRef = undefined;
  }

  /** Kept for callers; these do nothing. */
  getUsers(_?: unknown) {}
  addUser(_?: unknown) {}
  editUser(_?: unknown) {}
  getUser(_?: unknown) {}
  deleteUser(_?: unknown) {}
}
