import { Base } from 'kovan-state/Base';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadiumUser: StadiumUserStore;
  }
}

/** The signed-in person as the venues know it. The `user` store fills it. */
export class StadiumUserStore extends Base {
  init() {}

  reset() {
    this.setInfo();
  }

  resetUser() {
    this.reset();
  }
}
