import { confirm } from 'kovan-state/alerts';
import { RecordForm } from 'kovan-state/RecordForm';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { requireData } from 'kovan-util/apiResult';
import { now } from 'kovan-util/clock';
import { eventBus } from 'kovan-util/eventBus';
import { ignoreFailure } from 'kovan-util/failure';
import type { Rule } from 'kovan-util/validate';
import { savedEvent, workRecordApi } from './workRecords';

interface Draft {
  end_time: string;
  description: string;
  pictures: string[];
}

export const workRecordRules: Rule<Draft>[] = [
  { field: 'end_time', test: 'required', message: '请填写“离馆时间”' },
];

export class WorkRecordForm extends RecordForm<Draft> {
  constructor() {
    super({ end_time: '', description: '', pictures: [] });
  }

  async pickEndTime() {
    const defaultValue = this.data.end_time || now().format('YYYY-MM-DD HH:mm:ss');
    const options = { defaultValue, enableString: true, fromYear: 2019 } as const;
    const picked = await ignoreFailure(rootStore.picker.datetime(options));
    if (picked) this.setAttr('end_time')(picked);
  }

  /** Saves the record, after asking for confirmation. Resolves to false if the manager cancels. */
  async save(manage_time: string, role_id: number): Promise<boolean> {
    if (!(await confirm({ title: '确定要保存吗？' }))) return false;
    const { pictures, ...record } = this.data;
    const stadium_id = currentScope().venue;
    const request = { ...record, manage_time, picurl: pictures.join(','), role_id, stadium_id };
    await this.sendChange('save', {
      send: () => requireData(workRecordApi.postRecord(request)),
      message: '保存中',
      successText: '添加成功',
      reload: () => eventBus.emit(savedEvent),
      repeatGuard: { key: `work record ${stadium_id}`, action: '保存', shownIn: '工作记录' },
    });
    return true;
  }
}
