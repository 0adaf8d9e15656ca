import { Base } from 'kovan-state/Base';

declare module 'kovan-state/rootStore' {
  interface Stores {
    role: RoleStore;
  }
}

/** Kept for code outside this repository. The store's actions do nothing. */
export class RoleStore extends Base {
  getRoles(_?: unknown) {}
  addRole(_?: unknown) {}
  editRole(_?: unknown) {}
  getRole(_?: unknown) {}
  deleteRole(_?: unknown) {}
}
