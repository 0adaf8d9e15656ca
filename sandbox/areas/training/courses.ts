/*
 * Manages a venue's courses and offers the block bookings and students that can be attached to
 * them. A course stores just references: keys built by keyOf for its weekly bookings, and ids for
 * its students. The course list resolves both on each request, so a booking that is no longer
 * active or a deleted student silently drops out of the course.
 */
import { groundsOfBlock } from '../../data/orders';
import { type CourseSeed, coursesOf, traineesOf } from '../../data/training';
import { pageOf } from '../../replies';
import { type Call, type Routes, refuse, requireFields } from '../../types';
import { blocksOf, statusOf } from '../blocks';
import { venueOf } from '../venue';

/** Returns the venue's active block bookings, with one row for each booking and weekday. */
function weeklyBlocks(call: Call) {
  const { id } = venueOf(call);
  return blocksOf(call.world)
    .filter((block) => block.stadium_id === id && statusOf(block) === 1)
    .flatMap((block) =>
      block.weeks.map((block_week_day) => ({
        block_week_day,
        block_clock_start: Math.floor(block.start / 60),
        block_clock_end: Math.ceil(block.end / 60),
        ground_names: groundsOfBlock(call.world, block)
          .map(({ name }) => name)
          .join('、'),
      })),
    );
}

/**
 * Builds the key by which a course refers to a booking. Minutes are widened to whole hours first:
 * weekday 3 from 570 to 690 becomes '3|9|12'. Bookings on different grounds at the same hours
 * share a key, so the course shows them together.
 */
const keyOf = (block: ReturnType<typeof weeklyBlocks>[number]) =>
  [block.block_week_day, block.block_clock_start, block.block_clock_end].join('|');

/**
 * Leaves out trainees with a nonzero trainee_type.
 */
const studentsOf = (call: Call) =>
  traineesOf(call.world).filter(
    ({ stadium_id, trainee_type }) => stadium_id === venueOf(call).id && !trainee_type,
  );

const venueCourses = (call: Call) =>
  coursesOf(call.world).filter(({ stadium_id }) => stadium_id === venueOf(call).id);

const find = (call: Call): CourseSeed =>
  venueCourses(call).find(({ id }) => id === Number(call.params.id)) ?? refuse('课程不存在');

function read({ params }: Call) {
  requireFields(params, 'course_name', 'course_content', 'course_hour');
  const { course_name, course_content, course_hour, students = [], blockbookings = [] } = params;
  // Ids become numbers because the course list compares them with numeric trainee ids. Absent
  // students or blockbookings become empty arrays, so an edit without them clears the stored ones.
  return { course_name, course_content, course_hour, students: students.map(Number), blockbookings };
}

export const courses: Routes = {
  'GET block-booking/list': (call) => ({ data: pageOf(weeklyBlocks(call), call.params) }),
  'GET course/list': (call) => {
    const blocks = weeklyBlocks(call);
    const students = studentsOf(call);
    return {
      page_list: pageOf(venueCourses(call), call.params).map((course) => ({
        ...course,
        block_bookings_list: blocks.filter((block) => course.blockbookings.includes(keyOf(block))),
        student_names: students
          .filter(({ id }) => course.students.includes(id))
          .map(({ trainee_name }) => trainee_name)
          .join('、'),
      })),
    };
  },
  'GET course/block-booking': (call) =>
    weeklyBlocks(call).map(({ ground_names: ground_name, ...block }) => ({ ...block, ground_name })),
  'GET course/students': (call) =>
    studentsOf(call).map(({ id, sex, trainee_name, trainee_mobile }) => ({
      id,
      sex,
      trainee_name,
      user_mobile: trainee_mobile,
    })),
  'GET course/detail': find,
  'POST course/add': (call) => {
    const id = call.world.nextId();
    coursesOf(call.world).unshift({ id, stadium_id: venueOf(call).id, ...read(call) });
    return { id };
  },
  'POST course/edit': (call) => Object.assign(find(call), read(call)),
  'POST course/delete': (call) => {
    const all = coursesOf(call.world);
    // find refuses an unknown id before splice runs; otherwise indexOf would give -1 and the last
    // course would go.
    all.splice(all.indexOf(find(call)), 1);
    return 1;
  },
};
