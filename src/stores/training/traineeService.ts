import { fields, get, post } from 'kovan-util/service';

/** As the servers tell of students and group members. Whose number is in `user_mobile` depends on the request. */
export interface TraineeRecord {
  id: number;
  trainee_name: string;
  mobile?: string;
  trainee_mobile?: string;
  user_mobile?: string;
  user_name?: string;
  username?: string;
  sex?: number | string;
  birthday?: string;
  user_qr?: string;
}

/** Somebody who learns or plays at the venue, with the own number. */
export interface Trainee {
  id: number;
  name: string;
  mobile: string;
  /** 1 for a man, 2 for a woman. */
  sex: number;
}

export interface Student extends Trainee {
  birthday: string;
  /** Who is called in an emergency. */
  contact: string;
  contactMobile: string;
  /** What the code says that opens the gate. */
  code: string;
}

const sexOf = ({ sex }: TraineeRecord) => (Number(sex) === 1 ? 1 : 2);

/** Of the group members, and of a course's choice of students. */
export const traineeOf = (record: TraineeRecord): Trainee => ({
  id: record.id,
  name: record.trainee_name,
  mobile: record.user_mobile ?? '',
  sex: sexOf(record),
});

/** Of the students. */
export const studentOf = (record: TraineeRecord): Student => ({
  id: record.id,
  name: record.trainee_name,
  mobile: record.mobile || record.trainee_mobile || '',
  sex: sexOf(record),
  birthday: record.birthday ?? '',
  contact: record.user_name || record.username || '',
  contactMobile: record.user_mobile ?? '',
  code: record.user_qr ?? '',
});

export type NewStudent = Omit<Student, 'id' | 'code'>;

/** A coach or an institution; nothing for all of the venue. */
type Coach = number | undefined;

type Rows = { data?: TraineeRecord[] | null; page_list?: TraineeRecord[] | null } | TraineeRecord[] | null;

export const studentPageSize = 12;
export const memberPageSize = 6;

/** The servers take JSON from a member's form under the type of any other form. */
const asForm = {};

export const traineeService = {
  getStudentList: get('trainee/list', (stadium_id: number, coach_id: Coach, page: number) => ({
    page,
    page_size: studentPageSize,
    stadium_id,
    coach_id,
  })).gives<Rows>(),
  postCreateStudent: post('trainee/add', (stadium_id: number, coach_id: Coach, student: NewStudent) => ({
    id: 0,
    trainee_name: student.name,
    trainee_mobile: student.mobile,
    sex: student.sex,
    birthday: student.birthday,
    username: student.contact,
    mobile: student.contactMobile,
    coach_id,
    stadium_id,
  })),
  postDeleteStudent: post('trainee/del', fields<{ id: number; stadium_id: number }>),

  getMemberList: get('trainee/list', (stadium_id: number, coach_id: Coach, page: number) => ({
    page,
    page_size: memberPageSize,
    stadium_id,
    coach_id,
    trainee_type: 1,
    keyword: '',
  })).gives<Rows>(),
  postCreateMember: post(
    'trainee/add',
    (stadium_id: number, { name, mobile }: Pick<Trainee, 'name' | 'mobile'>) => ({
      trainee_name: name,
      user_mobile: mobile,
      trainee_type: 1,
      stadium_id,
    }),
    asForm,
    true,
  ),
  postUpdateMember: post(
    'trainee/update',
    (stadium_id: number, { id, name, mobile }: Omit<Trainee, 'sex'>) => ({
      id,
      trainee_name: name,
      user_mobile: mobile,
      stadium_id,
    }),
    asForm,
    true,
  ),
  postDeleteMember: post('trainee/del', (id: number) => ({ id })),
};
