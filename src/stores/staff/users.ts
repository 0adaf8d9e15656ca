import { rowsOf } from 'kovan-component/list/PagedList';
import { Base } from 'kovan-state/Base';
import { newRowGuard } from 'kovan-state/repeatGuard';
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
  /** Wraps the request, so that the form can record which edits the servers have saved. */
  saving?: (request: Promise<void>) => Promise<void>;
}

const isEmpty = (data: unknown) => !data || (typeof data === 'object' && !Object.keys(data).length);

/** Rejects if the response's data is empty, which means that nothing was changed. */
async function rejectIfEmpty(request: Promise<ApiEnvelope>) {
  const { data, message } = await request;
  if (isEmpty(data)) throw new Failure(message);
}

/** Changes the sub-accounts of the current venue. */
export class UsersStore extends Base {
  #listRef: Reloadable | undefined;

  setListRef(list?: Reloadable) {
    this.#listRef = list;
  }

  /**
   * Reloads the list a moment later, when the form has closed. Also reloads the home screen, whose management
   * tab shows the number of accounts.
   */
  refreshList() {
    if (!this.#listRef) return;
    setTimeout(() => {
      if (!this.#listRef) return;
      this.#listRef.pull();
      reloadHome();
    }, 100);
  }

  /** Changes an account's status. Only one row shows it, so `reload` has to reload just that row. */
  changeStatus({ user_id }: StaffSubAccount, member_status: number, reload?: () => unknown) {
    const stadium_id = currentScope().venue;
    return this.sendChange('status', {
      send: () => staffService.postStatus({ user_id, stadium_id, member_status }),
      reload,
    });
  }

  /** Saves an account, or adds one if the id is 0. `before` runs first and may still change the form. */
  async save(form: StaffEdits, before?: () => unknown) {
    const { venue } = currentScope();
    const { id, saving = (request) => request } = form;
    const send = id ? staffService.postEdit : staffService.postAdd;
    const mobile = () => filter(form.data.mobile);
    const rowGuard = newRowGuard(
      async () => ({ data: rowsOf((await staffService.getUsers(venue, 1)).data) as StaffSubAccount[] }),
      (account) => filter(account.mobile) === mobile(),
    );
    await this.sendChange<unknown>('save', {
      before,
      send: () => {
        const fields = { ...form.selectedPermissionMap, ...form.data, mobile: mobile() };
        return saving(rejectIfEmpty(send({ ...fields, id, stadium_id: venue })));
      },
      successText: id ? '修改成功' : '提交成功',
      reload: this.refreshList,
      repeatGuard: id
        ? undefined
        : { key: `staff ${venue}`, action: '添加', shownIn: '子账号列表', ...rowGuard },
    });
  }

  async remove(id: number) {
    const { venue: stadium_id } = currentScope();
    await this.sendChange('remove', {
      send: () => rejectIfEmpty(staffService.postDelete({ id, stadium_id })),
      message: '删除中',
      successText: '删除成功',
      reload: this.refreshList,
    });
  }

  resetUser() {
    this.#listRef = undefined;
  }

  /** These methods do nothing. Kept for code outside this repository. */
  getUsers(_?: unknown) {}
  addUser(_?: unknown) {}
  editUser(_?: unknown) {}
  getUser(_?: unknown) {}
  deleteUser(_?: unknown) {}
}
