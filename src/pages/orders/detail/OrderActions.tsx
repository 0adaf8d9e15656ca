import { confirm, notice } from 'kovan-state/alerts';
import type { Change } from 'kovan-state/change';
import { rootStore } from 'kovan-state/rootStore';
import { whileHere } from 'kovan-state/scope';
import { now } from 'kovan-util/clock';
import { Failure, quietly } from 'kovan-util/failure';
import { linesOf, PromptLines } from '@/components/robot/PromptLines';
import { getSeconds, type Prompt, promptOf } from '@/stores/equipment/opening';
import { venueOf } from '@/stores/ofVenue';
import { billService } from '@/stores/orders/billService';
import { afterOrderChange, afterOrderNews } from '@/stores/orders/changes';

async function passes({ mode, title, content }: Prompt): Promise<boolean> {
  if (mode === 1) return confirm({ title, content: linesOf(content).join('\n') });
  await notice({ title, content: <PromptLines>{content}</PromptLines>, alertText: '知道了' });
  return false;
}

const message = '正在处理中';

const keyOf = (id: number) => `billgroundlight-${id}`;

/**
 * What a manager does to an order. Each tells its outcome and answers whether it was done. Refused or not, the order is
 * read again: the player may change it too.
 */
export class OrderActions {
  constructor(readonly order?: { stadium_id?: unknown }) {}

  async cancel(id: number) {
    const isSure = await confirm({ title: '是否取消该笔订单？', danger: true });
    return (
      isSure && this.#run(id, 'onCancel', { send: () => billService.postBillCancel(id), done: '取消成功' })
    );
  }

  async offline(id: number) {
    const isSure = await confirm({ title: '是否确认“变更状态”？' });
    const change = { send: () => billService.postChangeBillPayStatus(id), done: '“付款状态”变更成功' };
    return isSure && this.#run(id, 'onOffline', change);
  }

  start(id: number) {
    const command = { stadium_id: venueOf(this.order), id };
    return this.#run(id, 'onStart', {
      before: () => this.#check(id, 1),
      send: () => billService.postOpenGround(command),
      after: () => getSeconds(keyOf(id), now().unix()),
      done: '已开场,祝您打球愉快',
    });
  }

  async close(id: number) {
    const command = { stadium_id: venueOf(this.order), id };
    const seconds = await getSeconds(keyOf(id));
    if (seconds > 0) {
      rootStore.bill.toast(`正在开场中，请${seconds}秒后再试...`);
      return false;
    }
    return this.#run(id, 'onClose', {
      before: () => this.#check(id, 0),
      send: () => billService.postCloseGround(command),
      after: () => getSeconds(keyOf(id), 0),
      done: '操作成功',
    });
  }

  /** Lets the servers say why the courts can't be opened yet. Where they can by now, the order shows it. */
  async early(id: number) {
    const prompt = await quietly(this.#promptOf(id, 1).catch(rootStore.bill.rejectWith));
    if (prompt && prompt.mode !== 1) await passes(prompt);
    else afterOrderNews();
  }

  /** What the servers want to say or ask first. */
  async #promptOf(id: number, op: 0 | 1): Promise<Prompt | undefined> {
    try {
      const callback = () => whileHere(billService.getGroundOpCheck(id, op));
      await rootStore.bill.fetchWith(`groundOpCheck ${id}`, { message, callback });
    } catch (cause) {
      const prompt = promptOf(Failure.from(cause));
      if (!prompt) throw cause;
      return prompt;
    }
  }

  async #check(id: number, op: 0 | 1) {
    const prompt = await this.#promptOf(id, op);
    if (prompt && !(await passes(prompt))) throw new Failure();
  }

  #run(id: number, act: string, change: Change<unknown>): Promise<boolean> {
    const reload = () => afterOrderChange(id);
    return rootStore.bill.sendChange(`${act} ${id}`, { message, reload, ...change }).then(
      () => true,
      () => false,
    );
  }
}
