import { confirm, notice } from 'kovan-state/alerts';
import type { Change } from 'kovan-state/change';
import { rootStore } from 'kovan-state/rootStore';
import { ifSameScreen } from 'kovan-state/scope';
import { now } from 'kovan-util/clock';
import { Failure, ignoreFailure } from 'kovan-util/failure';
import { PromptLines, splitPrompt } from '@/components/robot/PromptLines';
import { getSeconds, type Prompt, promptOf } from '@/stores/equipment/opening';
import { billService } from '@/stores/orders/billService';
import { afterOrderChange, afterRemoteOrderChange } from '@/stores/orders/changes';
import { venueIdOf } from '@/stores/venueParams';

async function confirmPrompt({ mode, title, content }: Prompt): Promise<boolean> {
  if (mode === 1) return confirm({ title, content: splitPrompt(content).join('\n') });
  await notice({ title, content: <PromptLines>{content}</PromptLines>, alertText: '知道了' });
  return false;
}

const message = '正在处理中';

const openingTimeKey = (id: number) => `billgroundlight-${id}`;

/**
 * A manager's actions on an order. Actions that change the order show the result themselves, resolve to true
 * on success, and reload the order. They reload it even if the server rejects the change, because the player
 * may have changed the order in the meantime.
 */
export class OrderActions {
  constructor(readonly order?: { stadium_id?: unknown }) {}

  async cancel(id: number) {
    const isSure = await confirm({ title: '是否取消该笔订单？', danger: true });
    return (
      isSure &&
      this.#run(id, 'onCancel', { send: () => billService.postBillCancel(id), successText: '取消成功' })
    );
  }

  async offline(id: number) {
    const isSure = await confirm({ title: '是否确认“变更状态”？' });
    const change = { send: () => billService.postChangeBillPayStatus(id), successText: '“付款状态”变更成功' };
    return isSure && this.#run(id, 'onOffline', change);
  }

  start(id: number) {
    const command = { stadium_id: venueIdOf(this.order), id };
    return this.#run(id, 'onStart', {
      before: () => this.#check(id, 1),
      send: () => billService.postOpenGround(command),
      onSuccess: () => getSeconds(openingTimeKey(id), now().unix()),
      successText: '已开场,祝您打球愉快',
    });
  }

  async close(id: number) {
    const command = { stadium_id: venueIdOf(this.order), id };
    const seconds = await getSeconds(openingTimeKey(id));
    if (seconds > 0) {
      rootStore.bill.toast(`正在开场中，请${seconds}秒后再试...`);
      return false;
    }
    return this.#run(id, 'onClose', {
      before: () => this.#check(id, 0),
      send: () => billService.postCloseGround(command),
      onSuccess: () => getSeconds(openingTimeKey(id), 0),
      successText: '操作成功',
    });
  }

  /**
   * Shows the server's reason for not opening the courts yet. If they can be opened by now, reloads the order
   * instead.
   */
  async early(id: number) {
    const prompt = await ignoreFailure(this.#loadPrompt(id, 1).catch(rootStore.bill.rejectWith));
    if (prompt && prompt.mode !== 1) await confirmPrompt(prompt);
    else afterRemoteOrderChange();
  }

  /**
   * Asks the server whether the courts can be opened (`op` 1) or closed (`op` 0). Resolves to the notice or
   * question that the manager has to see first, or `undefined` if there is none.
   */
  async #loadPrompt(id: number, op: 0 | 1): Promise<Prompt | undefined> {
    try {
      const callback = () => ifSameScreen(billService.getGroundOpCheck(id, op));
      await rootStore.bill.fetchWith(`groundOpCheck ${id}`, { message, callback });
    } catch (cause) {
      const prompt = promptOf(Failure.from(cause));
      if (!prompt) throw cause;
      return prompt;
    }
  }

  async #check(id: number, op: 0 | 1) {
    const prompt = await this.#loadPrompt(id, op);
    if (prompt && !(await confirmPrompt(prompt))) throw new Failure();
  }

  #run(id: number, actionName: string, change: Change<unknown>): Promise<boolean> {
    const reload = () => afterOrderChange(id);
    return rootStore.bill.sendChange(`${actionName} ${id}`, { message, reload, ...change }).then(
      () => true,
      () => false,
    );
  }
}
