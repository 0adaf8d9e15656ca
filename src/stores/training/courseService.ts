import { get, post, typedParams } from 'kovan-util/service';
import { getWeekText } from 'kovan-util/weekUtil';
import type { TraineeRecord } from './traineeService';

/** The weekly hours of a block booking. */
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

/** Returns the key by which a course refers to a block booking. It doesn't depend on the court. */
export const blockKey = ({ block_week_day, block_clock_start, block_clock_end }: BlockTime) =>
  [block_week_day, block_clock_start, block_clock_end].join('|');

/**
 * Returns the block bookings that can be chosen for a course. One that no longer exists stays in the list
 * until it is deselected.
 */
export function blockChoices(
  available: CourseBlockBookingOption[],
  usedKeys: string[],
): CourseBlockBookingOption[] {
  const availableKeys = available.map(blockKey);
  const deletedKeys = usedKeys.filter((key) => !availableKeys.includes(key));
  return [
    ...available,
    ...deletedKeys.map((key) => {
      const [block_week_day, block_clock_start, block_clock_end] = key.split('|').map(Number);
      return { block_week_day, block_clock_start, block_clock_end, ground_name: '' };
    }),
  ];
}

export interface CourseRecord {
  id: number;
  course_name: string;
  course_content: string;
  /** Length of a lesson, in hours. */
  course_hour: string | number;
  block_bookings_list?: BlockBookingInfoRow[] | null;
  student_names?: string;
}

export interface CourseFields {
  course_name: string;
  course_content: string;
  course_hour: string;
  students: number[];
  /** The `blockKey` of each block booking. */
  blockbookings: string[];
}

export type CourseDetail = Omit<CourseRecord, 'id'> & {
  students?: (number | string)[] | null;
  blockbookings?: string[] | null;
};

type Page<Row> = { page_list?: Row[] | null; data?: Row[] | null } | Row[] | null;

/** The current venue, and the signed-in user's role there. */
interface VenueAndRole {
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
  })).returns<Page<BlockBookingInfoRow>>(),
  getCourses: get('course/list', (venueAndRole: VenueAndRole, page: number) => ({
    page,
    page_size: coursePageSize,
    ...venueAndRole,
    keyword: '',
  })).returns<Page<CourseRecord>>(),
  getBlockOptions: get('course/block-booking', typedParams<VenueAndRole>).returns<
    CourseBlockBookingOption[] | null
  >(),
  getStudentOptions: get('course/students', (stadium_id: number) => ({ stadium_id })).returns<
    TraineeRecord[] | null
  >(),
  getCourse: get(
    'course/detail',
    typedParams<{ stadium_id: number; id: number }>,
  ).returns<CourseDetail | null>(),
  postAdd: post('course/add', typedParams<VenueAndRole & CourseFields>),
  postEdit: post('course/edit', typedParams<VenueAndRole & CourseFields & { id: number }>),
  postDelete: post('course/delete', typedParams<{ id: number; stadium_id: number }>),
};
