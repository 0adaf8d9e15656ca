import { confirm, notice } from 'kovan-state/alerts';
import { isEdited, saving } from 'kovan-state/catchUp';
import { pendingOutcome, type RepeatGuard } from 'kovan-state/repeatGuard';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, ifSameScreen } from 'kovan-state/scope';
import { type ToastKind, toast } from 'kovan-state/toast';
import { isRefusal } from 'kovan-util/apiResult';
import { Failure, ignoreFailure } from 'kovan-util/failure';
import { toYuanWithFen } from 'kovan-util/money';
import { filter } from 'kovan-util/phone';
import { delay } from 'kovan-util/tools';
import { observable } from 'mobx';
import { serverDialogOf } from '@/alert/serverDialog';
import {
  type BlockBookingRecord,
  blockService,
  blockStatus,
  type PaymentDemand,
} from '@/stores/booking/blockService';
import type { BlockEditor } from './BlockEditor';
import { type BlockForm, editsOf, formOf, isSameBlock } from './form';

const action = 'StadiumGroundBookingWholeManageAddPage';
/**
 * Returns the name that `sendChange` uses for the cancellation of a block. Only one change with the same name
 * runs at a time, so the name contains the block's id: a slow cancellation doesn't keep another block from
 * being cancelled.
 */
const cancelActionOf = ({ id }: PaymentDemand) => `${action}.cancel ${id}`;
const saved = '保存成功';
const sheetDelay = 500;
/** How long the previous dialog takes to fade out, in milliseconds. */
const alertDelay = 200;

/**
 * How much of a save has reached the servers: everything, everything but the payment, or only the courts and
 * times.
 */
type Outcome = 'whole' | 'unpaid' | 'partly';

/** Saves, pays for and deletes the block booking that is open in a `BlockEditor`. */
export class BlockSaving {
  @observable accessor isSaving = false;
  /** The payment that the server asked for after the last save. */
  #pendingPayment: PaymentDemand | undefined;
  /**
   * Whether the manager is still working on the block. False once the page has closed, or is about to close
   * because the block was saved, cancelled or deleted.
   */
  #isOpen = false;

  constructor(
    private readonly editor: BlockEditor,
    private readonly leave: () => void,
  ) {}

  get isChanged() {
    const { fields, known, sent = known } = this.editor;
    return isEdited({ known: editsOf(known), sent: editsOf(sent), data: editsOf(fields) });
  }

  /**
   * Amount still due for the saved block, in fen. `undefined` during a save and while there are unsaved
   * edits.
   */
  get dueFen() {
    return this.isSaving || this.isChanged ? undefined : this.#pendingPayment?.params.real_cost;
  }

  open() {
    this.#isOpen = true;
  }

  close() {
    if (this.#isOpen && this.#pendingPayment) {
      rootStore.cart.hidePay();
      this.#cleanUpUnpaid(this.#pendingPayment);
    }
    this.#isOpen = false;
  }

  /**
   * Cancels a new block that is left unpaid. Nobody can open it before it is paid, so it would occupy its
   * courts forever. Changes to an existing block are kept.
   */
  async #cleanUpUnpaid(due: PaymentDemand) {
    const { stadium, stadiumBookingWhole } = rootStore;
    const reload = stadiumBookingWhole.refreshList;
    const { record, sent } = this.editor;
    // Keep the block if the manager has signed out, because it can't be cancelled then. Also keep it if the
    // last save got no clear response: a membership card may already have been charged.
    if (sent || !currentScope().user) return reload();
    // Keep the block if the outcome of the payment is unclear: WeChat may already have the money.
    if (await pendingOutcome(paymentGuardOf(due)).isUnclear()) return reload();
    if (record?.id) {
      toast(`改动已保存，还有¥${toYuanWithFen(due.params.real_cost)}未支付`, 'info', 4);
      return reload();
    }
    ignoreFailure(
      stadium.sendChange(cancelActionOf(due), {
        send: () => this.#cancelSave(due),
        reload,
        successText: '包场未支付，已取消',
      }),
    );
  }

  /**
   * Undoes a save that wasn't paid for. If the response is lost and the block is new, tries once more,
   * because a new block must not be left behind.
   */
  async #cancelSave({ id }: PaymentDemand) {
    try {
      await blockService.postCancel(id);
    } catch (cause) {
      if (isRefusal(cause) || this.editor.record?.id) throw cause;
      await blockService.postCancel(id).catch((second) => {
        // If the second request is rejected, the first one was successful.
        if (!isRefusal(second)) throw second;
      });
    }
  }

  /** Saves the form or, if only its payment is missing, asks for that. Expects a valid form. */
  async save() {
    if (this.isSaving) return;
    if (this.#pendingPayment && !this.isChanged) this.#askToPay(this.#pendingPayment);
    else await this.#saveAndPay(0);
  }

  async #saveAndPay(is_confirm: 0 | 1): Promise<void> {
    if (this.isSaving || !this.#isOpen) return;
    this.isSaving = true;
    const outcome = await this.#post(is_confirm)
      .catch(() => undefined)
      .finally(() => (this.isSaving = false));
    if (outcome === 'whole') return this.#finish(saved);
    // Save again: the response with the amount to pay was lost, and a repeated save returns it.
    if (outcome === 'partly') return this.#saveAndPay(is_confirm);
    if (outcome !== 'unpaid') return;
    await delay(sheetDelay);
    if (this.#isOpen && this.#pendingPayment) this.#askToPay(this.#pendingPayment);
  }

  /**
   * Sends the form. If the save is cancelled, refused or not answered, tells the manager and then rejects.
   */
  async #post(is_confirm: 0 | 1): Promise<Outcome> {
    const { editor } = this;
    const { stadium, stadiumBookingWhole } = rootStore;
    // Read again in `before`, which may update the form.
    let { fields } = editor;
    const find = () => findBlock(fields.stadium_id, editor.data);
    const repeatGuard: RepeatGuard<Outcome> | undefined = editor.id
      ? undefined
      : {
          key: `block ${fields.stadium_id}`,
          action: '包场',
          shownIn: '包场列表',
          findExisting: async () => {
            const block = await find();
            if (!block) return undefined;
            editor.id = block.id;
            return isFullySaved(block, fields) ? 'whole' : 'partly';
          },
        };
    return stadium.sendChange<Outcome>(`${action}.submit`, {
      before: async () => {
        // Check for other people's changes first. Only an existing block can have any: nobody else can open a
        // new one until it is paid.
        if (editor.record?.id && !(await editor.catchUp())) return false;
        ({ fields } = editor);
        // Skip the price check if an earlier attempt has created the block: its card may already have paid,
        // and the balance may be too low to pay again.
        const isOutcomeUnclear =
          fields.card_id && repeatGuard && (await pendingOutcome(repeatGuard).isUnclear());
        return Boolean(isOutcomeUnclear && (await ifSameScreen(find()))) || editor.recheckPrice();
      },
      send: () => this.#send(fields, is_confirm),
      reload: stadiumBookingWhole.refreshList,
      successText: (outcome) => outcome === 'whole' && saved,
      onRefused: async (failure) => {
        if (is_confirm) await delay(alertDelay);
        const isDialogShown =
          !is_confirm && this.#isOpen && rootStore.alert.tapDialog(failure, () => this.#saveAndPay(1));
        // Only call the failure a clash (包场冲突) if the servers have rejected the request.
        if (!isDialogShown) showFailure(failure.code && isRefusal(failure) ? '包场冲突' : '提示', failure);
      },
      repeatGuard,
    });
  }

  async #send(fields: BlockEditor['fields'], is_confirm: 0 | 1): Promise<Outcome> {
    const { editor } = this;
    const post = editor.id ? blockService.postEdit : blockService.postAdd;
    try {
      const { data } = await saving(editor, fields, post({ ...fields, id: editor.id, is_confirm }));
      this.#pendingPayment = data?.type === 'pay' ? data : undefined;
      // Set the id even if another screen covers the form by now: later edits in the form belong to this
      // block.
      editor.id = this.#pendingPayment?.id || editor.id;
    } finally {
      // Clean up if the manager has left the page, because they will no longer be asked to pay. Do so even if
      // this save has failed: an earlier one may still be unpaid.
      if (this.#pendingPayment && !this.#isOpen) this.#cleanUpUnpaid(this.#pendingPayment);
    }
    return this.#pendingPayment ? 'unpaid' : 'whole';
  }

  #askToPay(due: PaymentDemand) {
    rootStore.alert.tapCartPay({ fee: due.params.real_cost, callback: () => this.#pay(due) });
  }

  async #pay(due: PaymentDemand) {
    const { cart, stadium, stadiumBookingWhole } = rootStore;
    const reload = stadiumBookingWhole.refreshList;
    if (stadium.loading(cancelActionOf(due))) return;
    const guard = paymentGuardOf(due);
    const mayBePaid = await pendingOutcome(guard).isUnclear();
    try {
      await cart.tapPayActivity(due.params, () => this.#finish(saved), guard);
    } catch (cause) {
      // Do nothing: this attempt started no payment, and the previous one may still succeed.
      if (Failure.from(cause).busy) return;
      // Keep the block, because WeChat may have the money from this or the previous attempt. Reload the list,
      // which shows whether the block is paid.
      if (mayBePaid || !isRefusal(cause)) return reload();
      const cancelled = stadium.sendChange(cancelActionOf(due), {
        send: () => this.#cancelSave(due),
        onSuccess: () => this.#finish('保存失败', 'fail'),
        reload,
      });
      // Close the page even without a clear response: the block may be gone, and nobody should pay for it any
      // more. The list shows the result.
      ignoreFailure(
        cancelled.catch((failure) => isRefusal(failure) || this.#finish(failure.message, 'info')),
      );
    }
  }

  async remove() {
    const isSure = await confirm({
      title: '确定删除？',
      contentText: '删除后该保存用户未开始的订单将全部取消，该包场信息同时被删除',
      danger: true,
    });
    if (!isSure) return;
    await rootStore.stadium.sendChange(`${action}.onRemove`, {
      send: () => blockService.postDelete(this.editor.id),
      reload: rootStore.stadiumBookingWhole.refreshList,
      onRefused: (failure) => delay(alertDelay).then(() => showFailure('提示', failure)),
    });
    this.#finish('删除成功');
  }

  #finish(text: string, kind: ToastKind = 'success') {
    if (this.#isOpen) {
      this.#isOpen = false;
      rootStore.cart.hidePay();
      this.leave();
    }
    this.#pendingPayment = undefined;
    rootStore.stadiumBookingWhole.refreshList();
    toast(text, kind);
  }
}

const paymentGuardOf = ({ id }: PaymentDemand) => ({
  key: `block's payment ${id}`,
  action: '支付',
  shownIn: '包场列表',
});

/**
 * Whether a block from `findBlock` is active, and also matches the card, remark and holiday setting that were
 * sent.
 */
function isFullySaved(block: BlockBookingRecord, { card_id, remark, is_exclude }: BlockEditor['fields']) {
  const found = formOf(block);
  const hasSameCard = (Number(block.card_id) || 0) === card_id;
  return (
    hasSameCard &&
    remark === found.remark &&
    is_exclude === found.is_exclude &&
    block.status === blockStatus.active
  );
}

/**
 * Looks for the block on the servers after the response to its save was lost. The customer must match too: a
 * colleague may have booked the same courts and times for someone else.
 */
async function findBlock(stadium_id: number, form: BlockForm) {
  const { data } = await blockService.getBlocks({ stadium_id, search_key: filter(form.mobile) });
  return data.data.find(
    (block) => block.status !== blockStatus.cancelled && isSameBlock(formOf(block), form),
  );
}

function showFailure(title: string, failure: Failure) {
  if (failure.stale || failure.busy) return;
  const contentText = failure.message || serverDialogOf(failure)?.content;
  notice({ title, contentText, alertText: '我知道了' });
}
