import { Base } from 'kovan-state/Base';
import { hasRoute } from 'kovan-state/routes';
import { action, observable } from 'mobx';

declare module 'kovan-state/rootStore' {
  interface Stores {
    manageStadium: ManageStadiumStore;
  }
}

/** The selected section of the venue's management, and whether the panel for adding an entry is open. */
export class ManageStadiumStore extends Base {
  readonly manage_types = [
    { label: '场馆档案', value: 0, route: 'ManageStadiumStadiumProfile' },
    { label: '员工管理', value: 1, route: 'ManageStadiumStaff' },
    { label: '会员管理', value: 2, route: 'ManageStadiumMember' },
  ];
  @observable accessor manage_type = 0;
  @observable accessor add_visible = false;

  hasSelected(value: number) {
    return value === this.manage_type;
  }

  setManageType(value: number) {
    return action(() => {
      this.manage_type = value;
    });
  }

  /** Returns a function that selects the section and opens its screen, if the app has one. */
  setManageTypeWithNavigation(value: number) {
    return () => {
      const route = this.manage_types.find((section) => section.value === value)?.route;
      if (!route) return;
      if (hasRoute(route)) this.rootStore.nav.navigate(route);
      this.setManageType(value)();
    };
  }

  show() {
    this.add_visible = true;
  }

  hide() {
    this.add_visible = false;
  }

  resetVenue() {
    this.manage_type = 0;
    this.add_visible = false;
  }
}
