import { confirm, notice } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { forUser } from 'kovan-state/scope';
import { isRefusal } from 'kovan-util/apiResult';
import { now } from 'kovan-util/clock';
import { Failure, quietly } from 'kovan-util/failure';
import { linesOf, PromptLines } from '@/components/PromptLines';
import { getSeconds, type Prompt, promptOf } from '@/stores/equipment/opening';
import { venueOf } from '@/stores/ofVenue';
import { billService } from '@/stores/orders/billService';

async function passes({ mode, title, content }: Prompt): Promise<boolean> {
  if (mode === 1) return confirm({ title, content: linesOf(content).join('\n') });
  await notice({ title, content: <PromptLines>{content}</PromptLines>, alertText: '知道了' });
  return false;
}

const message = '正在处理中';

const keyOf = (id: number) => `billgroundlight-${id}`;

/** What a manager does to an order. Each tells its outcome and answers whether it was done. */
export class OrderActions {
  /** `refresh` runs when the order is no longer as it is shown. */
  constructor(
    readonly refresh: () => unknown,
    readonly order?: { stadium_id?: unknown },
  ) {}

  async cancel(id: number) {
    if (!(await confirm({ title: '是否取消该笔订单？', danger: true }))) return false;
    return this.#changed(await this.#run('onCancel', () => billService.postBillCancel(id), '取消成功'));
  }

  async offline(id: number) {
    if (!(await confirm({ title: '是否确认“变更状态”？' }))) return false;
    const send = () => billService.postChangeBillPayStatus(id);
    return this.#changed(await this.#run('onOffline', send, '“付款状态”变更成功'));
  }

  async start(id: number) {
    const command = { stadium_id: venueOf(this.order), id };
    const open = () => billService.postOpenGround(command).then(() => getSeconds(keyOf(id), now().unix()));
    return (await this.#check(id, 1)) && this.#run('onStart', open, '已开场,祝您打球愉快');
  }

  async close(id: number) {
    const command = { stadium_id: venueOf(this.order), id };
    const seconds = await getSeconds(keyOf(id));
    if (seconds > 0) {
      rootStore.bill.toast(`正在开场中，请${seconds}秒后再试...`);
      return false;
    }
    const close = () => billService.postCloseGround(command).then(() => getSeconds(keyOf(id), 0));
    return (await this.#check(id, 0)) && this.#run('onClose', close, '操作成功');
  }

  #changed(isDone: boolean) {
    if (isDone) {
      this.refresh();
      quietly(rootStore.home.reloadAfterOrder());
    }
    return isDone;
  }

  async #check(id: number, op: 0 | 1) {
    try {
      const callback = () => forUser(billService.getGroundOpCheck(id, op));
      await rootStore.bill.fetchWith('groundOpCheck', { message, callback });
      return true;
    } catch (cause) {
      const prompt = promptOf(Failure.from(cause));
      return prompt ? passes(prompt) : this.#failed(cause);
    }
  }

  async #run(name: string, send: () => Promise<unknown>, done: string) {
    const { bill } = rootStore;
    try {
      await bill.fetchWith(name, { message, callback: () => forUser(send()) });
      bill.toastSuccess(done);
      return true;
    } catch (cause) {
      return this.#failed(cause);
    }
  }

  #failed(cause: unknown) {
    rootStore.bill.rejectWith(cause);
    // The player may have cancelled or paid since the order was opened.
    if (isRefusal(cause) && !Failure.from(cause).busy) this.refresh();
    return false;
  }
}
