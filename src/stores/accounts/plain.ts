import { Base } from 'kovan-state/Base';

declare module 'kovan-state/rootStore' {
  interface Stores {
    role: RoleStore;
    users: UsersStore;
  }
}

/** Screens use these two for their loading toasts; their own actions do nothing. */
export class RoleStore extends Base {
  getRoles(_?: unknown) {}
  addRole(_?: unknown) {}
  editRole(_?: unknown) {}
  getRole(_?: unknown) {}
  deleteRole(_?: unknown) {}
}

export class UsersStore extends Base {
  getUsers(_?: unknown) {}
  addUser(_?: unknown) {}
  editUser(_?: unknown) {}
  getUser(_?: unknown) {}
  deleteUser(_?: unknown) {}
}
