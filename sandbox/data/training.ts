import { perWorld } from '../world';
import { nameAt } from './players';

export interface InstitutionSeed {
  id: number;
  stadium_id: number;
  institution_name: string;
  /** The name of the contact person. */
  user_name: string;
  mobile: string;
}

export interface TraineeSeed {
  id: number;
  stadium_id: number;
  /** Id of the institution or coach. 0 for the venue's own trainees. */
  coach_id: number;
  /** 1 for a member of a group, who has only a name and a phone number. */
  trainee_type: number;
  trainee_name: string;
  trainee_mobile: string;
  /** The emergency contact's phone number, or a group member's own. */
  user_mobile: string;
  username: string;
  sex: number;
  birthday: string;
  /** Content of the QR code that opens the door for the trainee. */
  user_qr: string;
}

export interface CourseSeed {
  id: number;
  stadium_id: number;
  course_name: string;
  course_content: string;
  course_hour: string;
  students: number[];
  /** Weekday, start hour and end hour of each weekly block booking, joined with "|". */
  blockbookings: string[];
}

export const institutionsOf = perWorld((): InstitutionSeed[] => [
  {
    id: 801,
    stadium_id: 101,
    institution_name: '启航青少年羽毛球',
    user_name: '周启航',
    mobile: '13910010003',
  },
  { id: 802, stadium_id: 104, institution_name: '南苑少儿体校', user_name: '高敏', mobile: '13910010007' },
]);

export const trainee = (id: number, stadium_id: number, more: Partial<TraineeSeed>): TraineeSeed => ({
  id,
  stadium_id,
  coach_id: 0,
  trainee_type: 0,
  trainee_name: '',
  trainee_mobile: '',
  user_mobile: '',
  username: '',
  sex: 0,
  birthday: '0000-00-00 00:00:00',
  user_qr: '',
  ...more,
});

const student = (at: number, stadium_id: number, coach_id: number) => {
  const trainee_name = nameAt(at * 7);
  return trainee(8101 + at, stadium_id, {
    coach_id,
    trainee_name,
    username: trainee_name[0] + nameAt(at * 5 + 3).slice(1),
    trainee_mobile: String(13930000000 + at * 137),
    user_mobile: String(13930500000 + at * 211),
    sex: 1 + (at % 2),
    birthday: `${2013 + (at % 6)}-0${1 + (at % 9)}-1${at % 9} 00:00:00`,
    user_qr: `kovan-trainee-${8101 + at}`,
  });
};

const members = ['13910010011', '13910010012', '13910010013'].map((user_mobile, at) =>
  trainee(8201 + at, 101, { trainee_type: 1, trainee_name: nameAt(at + 4), user_mobile }),
);

/** All trainees, newest first. */
export const traineesOf = perWorld((): TraineeSeed[] => [
  ...Array.from({ length: 24 }, (_, at) => student(at, 101, 801)),
  ...Array.from({ length: 5 }, (_, at) => student(at + 30, 104, 802)),
  ...members,
]);

export const coursesOf = perWorld((): CourseSeed[] => [
  {
    id: 901,
    stadium_id: 101,
    course_name: '少儿基础班',
    course_hour: '2',
    course_content: '握拍、步法和高远球，零基础入门。',
    students: [8101, 8102, 8103],
    blockbookings: ['2|15|17', '4|15|17'],
  },
]);
