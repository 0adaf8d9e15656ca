import { AccountEditor, accountRules } from './AccountEditor';
import { personService } from './personService';
import { hiddenDialogs, type SubAccountDialogs } from './subAccountDialogs';

declare module 'kovan-state/rootStore' {
  interface Stores {
    subAccount: SubAccountStore & SubAccountDialogs;
  }
}

const blankForm = {
  id: 0,
  stadium_id: 0,
  member_type: 0,
  name: '',
  mobile: '',
  password: '',
  confirm_password: '',
};

type LoginForm = typeof blankForm;

/** The form for a sub-account with which a member of staff signs in. */
export class SubAccountStore extends AccountEditor<LoginForm> {
  protected override readonly savingText = '正在保存中';
  protected readonly rules = accountRules<LoginForm>(({ id }) => !id);
  protected readonly requests = {
    add: personService.postSubAccountStadiumMemberAdd,
    update: personService.postSubAccountStadiumMemberUpdate,
    remove: ({ id }: LoginForm) => personService.postStadiumStaffDelete(id),
  };

  constructor() {
    super(blankForm);
  }

  setData(fields: Partial<LoginForm>) {
    this.data = { ...this.data, ...fields };
  }

  refreshWithTimeout() {
    setTimeout(this.refresh, 300);
  }

  fetchInfo(id: number) {
    const request = () => personService.getSubAccountStadiumMemberInfo(id);
    return this.load(request, (login) => {
      this.setData({ ...login, password: '' });
      this.rootStore.nav.navigate('UsersList');
    });
  }

  override resetUser() {
    super.resetUser();
    Object.assign(this, hiddenDialogs);
  }
}
