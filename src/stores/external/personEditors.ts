/*
 * Supplies the blank records, rules and requests for two kinds of people, members and venue staff,
 * to the shared form base, which does the editing and saving. Staff have more fields and also need
 * a sex and a birthday.
 */
import { computed } from 'mobx';
import { memberService } from '../members/memberService';
import { type Person, personService, type VenueStaff } from '../people/personService';
import { PersonFormBase, positions } from './PersonFormBase';

declare module 'kovan-state/rootStore' {
  interface Stores {
    manageVip: ManageVipStore;
    manageStaff: ManageStaffStore;
  }
}

/**
 * The id of 0 is what makes a blank record count as new in `is_add`.
 */
const nobody = { id: 0, stadium_id: 0, name: '', mobile: '', avatar: '' };
const needsName = { field: 'name', test: 'required', message: '请输入姓名' } as const;
const needsMobile = { field: 'mobile', test: 'required', message: '请输入手机' } as const;

export class ManageVipStore extends PersonFormBase<Person> {
  constructor() {
    super({
      blank: nobody,
      rules: [needsName, needsMobile],
      add: personService.postStadiumMemberCreate,
      update: personService.postStadiumMemberUpdate,
      remove: (id) => memberService.postDelete({ id }),
    });
  }
}

export class ManageStaffStore extends PersonFormBase<VenueStaff> {
  constructor() {
    super({
      blank: {
        ...nobody,
        sex: 1,
        birthday: '',
        member_type: 0,
        position: '',
        description: '',
        user_name: '',
        stadium_name: '',
      },
      rules: [
        needsName,
        { field: 'sex', test: (sex) => Number(sex) !== 0, message: '请选择性别' },
        { field: 'birthday', test: 'required', message: '请选择生日' },
        needsMobile,
      ],
      add: personService.postStadiumStaffCreate,
      update: personService.postStadiumStaffUpdate,
      remove: personService.postStadiumStaffDelete,
    });
  }

  @computed get position_text() {
    // Type 0 gives '其他', so the prompt appears only for a type outside `positions`, such as 4.
    return this.positionText(this.info.member_type) || '请选择';
  }

  positionText(type: number) {
    return positions[type] ?? '';
  }
}
