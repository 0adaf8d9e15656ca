import { RecordForm } from 'kovan-state/RecordForm';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { quietly } from 'kovan-util/failure';
import { filter } from 'kovan-util/phone';
import { reloadTraining } from '@/stores/training/changes';
import { type NewStudent, traineeService } from '@/stores/training/traineeService';
import { type Coach, coachId } from './coachId';

const blank: NewStudent = { name: '', mobile: '', sex: 0, birthday: '', contact: '', contactMobile: '' };

/** A student who is being added. */
export class StudentForm extends RecordForm<NewStudent> {
  constructor(readonly institution?: Coach) {
    super(blank);
  }

  async pickBirthday() {
    const defaultValue = this.data.birthday || '1990-01-01';
    const day = await quietly(rootStore.picker.date({ defaultValue, enableString: true }));
    if (day) this.setAttr('birthday')(day);
  }

  /** A failure has been told and rejects. */
  async save() {
    const { mobile, contactMobile } = this.data;
    const student = { ...this.data, mobile: filter(mobile), contactMobile: filter(contactMobile) };
    await this.sendChange('save', {
      send: () => traineeService.postCreateStudent(currentScope().venue, coachId(this.institution), student),
      done: '添加成功并生成学员二维码',
      reload: () => reloadTraining('students'),
      once: { of: `student ${currentScope().venue}`, act: '添加', records: '学员列表' },
    });
  }
}
