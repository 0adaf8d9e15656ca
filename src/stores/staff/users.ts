import { Base } from 'kovan-state/Base';
import { currentScope, inScope } from 'kovan-state/scope';
import type { ApiEnvelope } from 'kovan-util/apiResult';
import { Failure } from 'kovan-util/failure';
import { filter } from 'kovan-util/phone';
import { staffService } from './staffService';
import type { PermissionMap, StaffFields, StaffSubAccount } from './types';

declare module 'kovan-state/rootStore' {
  interface Stores {
    users: UsersStore;
  }
}

interface Reloadable {
  onHeaderRefresh(): unknown;
}

const isEmpty = (data: unknown) => !data || (typeof data === 'object' && !Object.keys(data).length);

/** Changes the sub accounts of the current venue. Every action tells its own failure. */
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
      this.#listRef.onHeaderRefresh();
      this.rootStore.homeStadiumManager.getStadiumManagerData();
    }, 100);
  }

  changeStatus({ user_id }: StaffSubAccount, member_status: number) {
    const stadium_id = currentScope().venue;
    return this.fetchWith('users.changeStatus', () =>
      inScope(staffService.postStatus({ user_id, stadium_id, member_status })),
    ).catch(this.rejectWith);
  }

  /** With the id 0 it adds an account. */
  save(id: number, fields: StaffFields, permissions: PermissionMap) {
    const send = id ? staffService.postEdit : staffService.postAdd;
    const saved = { ...permissions, ...fields, mobile: filter(fields.mobile) };
    return this.#change('user.submit', { done: id ? '修改成功' : '提交成功' }, () =>
      send({ ...saved, id, stadium_id: currentScope().venue }),
    );
  }

  remove(id: number) {
    return this.#change('users.del', { message: '删除中', done: '删除成功' }, () =>
      staffService.postDelete({ id, stadium_id: currentScope().venue }),
    );
  }

  async #change(name: string, texts: { message?: string; done: string }, send: () => Promise<ApiEnvelope>) {
    const callback = async () => {
      const { data, message } = await inScope(send());
      if (isEmpty(data)) throw new Failure(message);
    };
    await this.fetchWith(name, { message: texts.message, callback }).catch(this.rejectWith);
    this.refreshList();
    this.toastSuccess(texts.done);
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
