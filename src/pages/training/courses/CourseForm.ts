import { confirm } from 'kovan-state/alerts';
import { RecordForm } from 'kovan-state/RecordForm';
import { currentScope } from 'kovan-state/scope';
import { requireData, requireRecord } from 'kovan-util/apiResult';
import { reloadTraining } from '@/stores/training/changes';
import { type CourseDetail, type CourseFields, courseService } from '@/stores/training/courseService';
import { courseParams } from './courseParams';

const fieldsOf = (course: Partial<CourseDetail>): CourseFields => ({
  course_name: course.course_name ?? '',
  course_content: course.course_content ?? '',
  course_hour: String(course.course_hour || ''),
  students: (course.students ?? []).map(Number),
  blockbookings: course.blockbookings ?? [],
});

const names = {
  course_name: '课程名称',
  course_content: '课程内容',
  course_hour: '课程时长',
  students: '学员',
  blockbookings: '包场',
};

/**
 * Returns `chosen` with `value` added or, if it was already there, without it. If the result has the same
 * entries as `saved`, returns `saved` itself: the same entries in a different sequence aren't a change.
 */
function toggled<Value>(chosen: Value[], value: Value, saved: Value[]) {
  const list = chosen.includes(value) ? chosen.filter((one) => one !== value) : [...chosen, value];
  return list.length === saved.length && saved.every((one) => list.includes(one)) ? saved : list;
}

/**
 * Form for adding or editing a course. If saving or deleting fails, its methods show the error and reject.
 */
export class CourseForm extends RecordForm<CourseFields> {
  /** `id` is 0 for a new course. */
  constructor(
    readonly id = 0,
    course: Partial<CourseDetail> = {},
  ) {
    super(fieldsOf(course));
  }

  chooseBlockbooking(key: string) {
    this.data.blockbookings = toggled(this.data.blockbookings, key, this.known.blockbookings);
  }

  chooseStudent(id: number) {
    this.data.students = toggled(this.data.students, id, this.known.students);
  }

  /** Asks for confirmation, then saves the course. Resolves to false if cancelled. */
  async save() {
    if (!(await confirm({ title: '确定要保存吗？' }))) return false;
    const { id } = this;
    const venueAndRole = courseParams();
    await this.sendChange('save', {
      before: () => !id || this.catchUp(this.#read(), names),
      send: () => {
        const course = { ...this.data, ...venueAndRole };
        return requireData(id ? courseService.postEdit({ ...course, id }) : courseService.postAdd(course));
      },
      message: '保存中',
      successText: id ? '修改成功' : '添加成功',
      reload: () => reloadTraining('courses'),
      repeatGuard: id
        ? undefined
        : { key: `course ${currentScope().venue}`, action: '添加', shownIn: '课程列表' },
    });
    return true;
  }

  async #read() {
    const request = courseService.getCourse({ stadium_id: currentScope().venue, id: this.id });
    const { data } = await requireRecord(request, '该课程不存在');
    return fieldsOf(data);
  }

  /** Asks for confirmation, then deletes the course. Resolves to false if cancelled. */
  async remove() {
    if (!(await confirm({ title: '确定删除该课程吗？', danger: true }))) return false;
    const course = { id: this.id, stadium_id: currentScope().venue };
    await this.sendChange('remove', {
      send: () => requireData(courseService.postDelete(course)),
      message: '删除中',
      successText: '删除成功',
      reload: () => reloadTraining('courses'),
    });
    return true;
  }
}
