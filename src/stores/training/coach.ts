import { currentScope } from 'kovan-state/scope';
import { AccountEditor, accountRules } from '../people/AccountEditor';
import { type CoachRecord, coachFields, coachService } from './coachService';

declare module 'kovan-state/rootStore' {
  interface Stores {
    coach: CoachStore;
  }
}

const blankForm = {
  ...coachFields,
  id: 0,
  /** 0 for a new coach. */
  coach_id: 0,
  confirm_password: '',
  member_type: undefined as number | undefined,
};

type CoachForm = typeof blankForm;

const isNew = ({ coach_id }: CoachForm) => !(coach_id > 0);

/** The signed-in user's own record as a coach (`info`), and the form for coaches who work with the venue. */
export class CoachStore extends AccountEditor<CoachForm, CoachRecord> {
  protected readonly rules = accountRules(isNew, {
    field: 'password',
    test: (text, form) => !isNew(form) || text.length >= 6,
    message: '密码至少6位',
  });
  protected readonly requests = {
    add: coachService.postSubAccountCooperateAdd,
    update: coachService.postSubAccountCooperateUpdate,
    remove: (form: CoachForm) => coachService.postSubAccountCooperateDelete(form.coach_id, form.stadium_id),
  };

  constructor() {
    super(blankForm);
  }

  setData(record: Record<string, any>) {
    this.data = { ...this.data, ...record, name: record.nick_name, mobile: record.user_mobile };
  }

  refreshWithTimeout() {
    this.rootStore.subAccount.refreshWithTimeout();
  }

  /** Loads a coach into the form, and opens the list of accounts. */
  fetchInfo(id: number) {
    const request = () => coachService.getSubAccountCooperateInfo(id, currentScope().venue);
    return this.load(request, ({ coach, relation }) => {
      const { coach_id = 0, cooperate_day = 0, trainee_limit = 0 } = relation ?? {};
      this.setData({ ...coach, coach_id, cooperate_day, trainee_limit });
      this.rootStore.nav.navigate('UsersList');
    });
  }
}
