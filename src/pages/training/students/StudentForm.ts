import { RecordForm } from 'kovan-state/RecordForm';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { ignoreFailure } from 'kovan-util/failure';
import { filter } from 'kovan-util/phone';
import { reloadTraining } from '@/stores/training/changes';
import { type NewStudent, traineeService } from '@/stores/training/traineeService';
import { coachId, type InstitutionRef } from './coachId';

const blank: NewStudent = { name: '', mobile: '', sex: 0, birthday: '', contact: '', contactMobile: '' };

/** Form for adding a student. */
export class StudentForm extends RecordForm<NewStudent> {
  constructor(readonly institution?: InstitutionRef) {
    super(blank);
  }

  async pickBirthday() {
    const defaultValue = this.data.birthday || '1990-01-01';
    const day = await ignoreFailure(rootStore.picker.date({ defaultValue, enableString: true }));
    if (day) this.setAttr('birthday')(day);
  }

  /** Saves the student. If this fails, shows the error and rejects. */
  async save() {
    const { mobile, contactMobile } = this.data;
    const student = { ...this.data, mobile: filter(mobile), contactMobile: filter(contactMobile) };
    await this.sendChange('save', {
      send: () => traineeService.postCreateStudent(currentScope().venue, coachId(this.institution), student),
      successText: '添加成功并生成学员二维码',
      reload: () => reloadTraining('students'),
      repeatGuard: { key: `student ${currentScope().venue}`, action: '添加', shownIn: '学员列表' },
    });
  }
}
