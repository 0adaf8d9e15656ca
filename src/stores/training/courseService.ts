import { fields, get, post } from 'kovan-util/service';
import { getWeekText } from 'kovan-util/weekUtil';
import type { TraineeRecord } from './traineeService';

/** The hours of a block booking, every week. */
export interface BlockTime {
  /** 0: Sunday. */
  block_week_day: number;
  block_clock_start: number;
  block_clock_end: number;
}

export interface BlockBookingInfoRow extends BlockTime {
  ground_names: string;
}

export interface CourseBlockBookingOption extends BlockTime {
  ground_name: string;
}

export const blockText = ({ block_week_day, block_clock_start = 0, block_clock_end = 0 }: BlockTime) =>
  `${getWeekText(block_week_day, '每')} ${block_clock_start}:00-${block_clock_end}:00`;

/** By which a course knows its block bookings, on whatever ground. */
export const blockKey = ({ block_week_day, block_clock_start, block_clock_end }: BlockTime) =>
  [block_week_day, block_clock_start, block_clock_end].join('|');

/** What can be chosen for a course. A block booking of its own that is gone stays until it is ticked off. */
export function blockChoices(offered: CourseBlockBookingOption[], own: string[]): CourseBlockBookingOption[] {
  const known = offered.map(blockKey);
  const gone = own.filter((key) => !known.includes(key));
  return [
    ...offered,
    ...gone.map((key) => {
      const [block_week_day, block_clock_start, block_clock_end] = key.split('|').map(Number);
      return { block_week_day, block_clock_start, block_clock_end, ground_name: '' };
    }),
  ];
}

export interface CourseRecord {
  id: number;
  course_name: string;
  course_content: string;
  /** Of one lesson. */
  course_hour: string | number;
  block_bookings_list?: BlockBookingInfoRow[] | null;
  student_names?: string;
}

export interface CourseFields {
  course_name: string;
  course_content: string;
  course_hour: string;
  students: number[];
  /** A `blockKey` each. */
  blockbookings: string[];
}

export type CourseDetail = Omit<CourseRecord, 'id'> & {
  students?: (number | string)[] | null;
  blockbookings?: string[] | null;
};

type Page<Row> = { page_list?: Row[] | null; data?: Row[] | null } | Row[] | null;

/** The current venue, and the person's role there. */
interface Place {
  stadium_id: number;
  role_id?: number;
}

export const blockPageSize = 100;
export const coursePageSize = 6;

export const courseService = {
  getBlocks: get('block-booking/list', (stadium_id: number, page: number) => ({
    page,
    page_size: blockPageSize,
    stadium_id,
    keyword: '',
  })).gives<Page<BlockBookingInfoRow>>(),
  getCourses: get('course/list', (place: Place, page: number) => ({
    page,
    page_size: coursePageSize,
    ...place,
    keyword: '',
  })).gives<Page<CourseRecord>>(),
  getBlockOptions: get('course/block-booking', fields<Place>).gives<CourseBlockBookingOption[] | null>(),
  getStudentOptions: get('course/students', (stadium_id: number) => ({ stadium_id })).gives<
    TraineeRecord[] | null
  >(),
  getCourse: get('course/detail', fields<{ stadium_id: number; id: number }>).gives<CourseDetail | null>(),
  postAdd: post('course/add', fields<Place & CourseFields>),
  postEdit: post('course/edit', fields<Place & CourseFields & { id: number }>),
  postDelete: post('course/delete', fields<{ id: number; stadium_id: number }>),
};
