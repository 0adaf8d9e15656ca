import { confirm } from 'kovan-state/alerts';
import { FormBase } from 'kovan-state/FormBase';
import { currentScope } from 'kovan-state/scope';
import { filled } from 'kovan-util/apiResult';
import { reloadTraining } from '@/stores/training/changes';
import { type CourseDetail, type CourseFields, courseService } from '@/stores/training/courseService';
import { coursePlace } from './coursePlace';

const fieldsOf = (course: Partial<CourseDetail>): CourseFields => ({
  course_name: course.course_name ?? '',
  course_content: course.course_content ?? '',
  course_hour: String(course.course_hour || ''),
  students: (course.students ?? []).map(Number),
  blockbookings: course.blockbookings ?? [],
});

const toggled = <Value>(chosen: Value[], value: Value) =>
  chosen.includes(value) ? chosen.filter((one) => one !== value) : [...chosen, value];

/** A course while it is added or, with its record, changed. Every action tells its own failure and rejects. */
export class CourseForm extends FormBase<CourseFields> {
  readonly #start: string;

  /** `id`: 0 for a new course. */
  constructor(
    readonly id = 0,
    course: Partial<CourseDetail> = {},
  ) {
    super(fieldsOf(course));
    this.#start = JSON.stringify(this.data);
  }

  get isChanged() {
    return JSON.stringify(this.data) !== this.#start;
  }

  chooseBlockbooking(key: string) {
    this.data.blockbookings = toggled(this.data.blockbookings, key);
  }

  chooseStudent(id: number) {
    this.data.students = toggled(this.data.students, id);
  }

  /** Asks first, and answers whether it was saved. */
  async save() {
    if (!(await confirm({ title: '确定要保存吗？' }))) return false;
    const { id } = this;
    const course = { ...this.data, ...coursePlace() };
    await this.sendChange('save', {
      send: () => filled(id ? courseService.postEdit({ ...course, id }) : courseService.postAdd(course)),
      message: '保存中',
      done: id ? '修改成功' : '添加成功',
      reload: () => reloadTraining('courses'),
      once: id ? undefined : { of: 'course', act: '添加', records: '课程列表' },
    });
    return true;
  }

  /** As `save`. */
  async remove() {
    if (!(await confirm({ title: '确定删除该课程吗？', danger: true }))) return false;
    const course = { id: this.id, stadium_id: currentScope().venue };
    await this.sendChange('remove', {
      send: () => filled(courseService.postDelete(course)),
      message: '删除中',
      done: '删除成功',
      reload: () => reloadTraining('courses'),
    });
    return true;
  }
}
