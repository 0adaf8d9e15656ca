import { confirm } from 'kovan-state/alerts';
import { FormBase } from 'kovan-state/FormBase';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, inScope } from 'kovan-state/scope';
import { isRefusal } from 'kovan-util/apiResult';
import { now } from 'kovan-util/clock';
import { eventBus } from 'kovan-util/eventBus';
import { quietly } from 'kovan-util/failure';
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

export class WorkRecordForm extends FormBase<Draft> {
  /** A save has had no answer: the record may be there. */
  #isInDoubt = false;

  constructor() {
    super({ end_time: '', description: '', pictures: [] });
  }

  get isChanged() {
    const { end_time, description, pictures } = this.data;
    return Boolean(end_time || description || pictures.length);
  }

  async pickEnd() {
    const defaultValue = this.data.end_time || now().format('YYYY-MM-DD HH:mm:ss');
    const options = { defaultValue, enableString: true, fromYear: 2019 } as const;
    const picked = await quietly(rootStore.picker.datetime(options));
    if (picked) this.setAttr('end_time')(picked);
  }

  /** Answers whether it was saved. */
  async save(manage_time: string, role_id: number): Promise<boolean> {
    const doubt = this.#isInDoubt && { contentText: '上一次保存可能已成功，\n请先核对工作记录，以免重复。' };
    if (!(await confirm({ title: '确定要保存吗？', ...doubt }))) return false;
    const { pictures, ...record } = this.data;
    const { role } = rootStore;
    const send = async () => {
      const picurl = pictures.join(',');
      const request = { ...record, manage_time, picurl, role_id, stadium_id: currentScope().venue };
      const { data, message } = await inScope(workRecordApi.postRecord(request)).catch((cause) => {
        if (!isRefusal(cause)) {
          this.#isInDoubt = true;
          eventBus.emit(savedEvent);
        }
        return role.rejectWith(cause);
      });
      if (!data) return role.rejectWith(message || '保存失败，请稍后再试');
      role.toastSuccess('添加成功');
      eventBus.emit(savedEvent);
      return true;
    };
    return role.fetchWith('role.add', { message: '保存中', callback: send });
  }
}
