import { get, post, typedParams } from 'kovan-util/service';

/**
 * A student or a group member, as sent by the servers. Whether `user_mobile` is their own number or that of a
 * contact depends on the request.
 */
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

/** A student or a group member, with their own phone number. */
export interface Trainee {
  id: number;
  name: string;
  mobile: string;
  /** 1 for a man, 2 for a woman. */
  sex: number;
}

export interface Student extends Trainee {
  birthday: string;
  /** Name of the emergency contact. */
  contact: string;
  contactMobile: string;
  /** Content of the QR code that opens the door. */
  code: string;
}

const sexOf = ({ sex }: TraineeRecord) => (Number(sex) === 1 ? 1 : 2);

/** Converts the record of a group member, or of a student who can be added to a course. */
export const traineeOf = (record: TraineeRecord): Trainee => ({
  id: record.id,
  name: record.trainee_name,
  mobile: record.user_mobile ?? '',
  sex: sexOf(record),
});

/** Converts a record from the list of students. */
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

/** Id of a coach or an institution; `undefined` for the whole venue. */
type CoachId = number | undefined;

type TraineeList =
  { data?: TraineeRecord[] | null; page_list?: TraineeRecord[] | null } | TraineeRecord[] | null;

export const studentPageSize = 12;
export const memberPageSize = 6;

/**
 * Empty, to keep the default content type, that of a form: the servers expect it for a group member, although
 * the data is JSON.
 */
const formContentType = {};

export const traineeService = {
  getStudentList: get('trainee/list', (stadium_id: number, coach_id: CoachId, page: number) => ({
    page,
    page_size: studentPageSize,
    stadium_id,
    coach_id,
  })).returns<TraineeList>(),
  postCreateStudent: post('trainee/add', (stadium_id: number, coach_id: CoachId, student: NewStudent) => ({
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
  postDeleteStudent: post('trainee/del', typedParams<{ id: number; stadium_id: number }>),

  getMemberList: get('trainee/list', (stadium_id: number, coach_id: CoachId, page: number) => ({
    page,
    page_size: memberPageSize,
    stadium_id,
    coach_id,
    trainee_type: 1,
    keyword: '',
  })).returns<TraineeList>(),
  postCreateMember: post(
    'trainee/add',
    (stadium_id: number, { name, mobile }: Pick<Trainee, 'name' | 'mobile'>) => ({
      trainee_name: name,
      user_mobile: mobile,
      trainee_type: 1,
      stadium_id,
    }),
    formContentType,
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
    formContentType,
    true,
  ),
  postDeleteMember: post('trainee/del', (id: number) => ({ id })),
};
