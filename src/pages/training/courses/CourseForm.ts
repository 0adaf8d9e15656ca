import { confirm } from 'kovan-state/alerts';
import { RecordForm } from 'kovan-state/RecordForm';
import { currentScope } from 'kovan-state/scope';
import { existing, filled } from 'kovan-util/apiResult';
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

const names = {
  course_name: '课程名称',
  course_content: '课程内容',
  course_hour: '课程时长',
  students: '学员',
  blockbookings: '包场',
};

/** Their order alone is no change: what is chosen again as it was `known` is that list. */
function toggled<Value>(chosen: Value[], value: Value, known: Value[]) {
  const list = chosen.includes(value) ? chosen.filter((one) => one !== value) : [...chosen, value];
  return list.length === known.length && known.every((one) => list.includes(one)) ? known : list;
}

/** A course while it is added or, with its record, changed. Every action tells its own failure and rejects. */
export class CourseForm extends RecordForm<CourseFields> {
  /** `id`: 0 for a new course. */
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

  /** Asks first, and answers whether it was saved. */
  async save() {
    if (!(await confirm({ title: '确定要保存吗？' }))) return false;
    const { id } = this;
    const place = coursePlace();
    await this.sendChange('save', {
      before: () => !id || this.catchUp(this.#read(), names),
      send: () => {
        const course = { ...this.data, ...place };
        return filled(id ? courseService.postEdit({ ...course, id }) : courseService.postAdd(course));
      },
      message: '保存中',
      done: id ? '修改成功' : '添加成功',
      reload: () => reloadTraining('courses'),
      once: id ? undefined : { of: `course ${currentScope().venue}`, act: '添加', records: '课程列表' },
    });
    return true;
  }

  async #read() {
    const asked = courseService.getCourse({ stadium_id: currentScope().venue, id: this.id });
    const { data } = await existing(asked, '该课程不存在');
    return fieldsOf(data);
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
