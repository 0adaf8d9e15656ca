import { confirm, notice } from 'kovan-state/alerts';
import { isEdited, saving } from 'kovan-state/catchUp';
import { doubtOf, type Once } from 'kovan-state/doubts';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, whileHere } from 'kovan-state/scope';
import { type ToastKind, toast } from 'kovan-state/toast';
import { isRefusal } from 'kovan-util/apiResult';
import { Failure, quietly } from 'kovan-util/failure';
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
/** By the block: one that a slow line holds up doesn't keep the next one from being taken back. */
const cancellingOf = ({ id }: PaymentDemand) => `${action}.cancel ${id}`;
const saved = '保存成功';
const sheetPause = 500;
/** Lets the dialog before it fade. */
const alertPause = 200;

/** What the servers have of the form: all of it, all once it is paid, or only its place and times. */
type Outcome = 'whole' | 'unpaid' | 'partly';

/** Saves, pays and deletes the block of an editor. */
export class BlockSaving {
  @observable accessor isSaving = false;
  /** What the server asked for when it was saved last. */
  #due: PaymentDemand | undefined;
  /** The screen is there and its work isn't done. */
  #isOpen = false;

  constructor(
    private readonly editor: BlockEditor,
    private readonly leave: () => void,
  ) {}

  get isChanged() {
    const { fields, known, sent = known } = this.editor;
    return isEdited({ known: editsOf(known), sent: editsOf(sent), data: editsOf(fields) });
  }

  /** What the form as it stands has been saved for, and nobody has paid yet. */
  get dueFen() {
    return this.isSaving || this.isChanged ? undefined : this.#due?.params.real_cost;
  }

  open() {
    this.#isOpen = true;
  }

  close() {
    if (this.#isOpen && this.#due) {
      rootStore.cart.hidePay();
      this.#leaveUnpaid(this.#due);
    }
    this.#isOpen = false;
  }

  /** Nobody can open a new block before it has been paid: it would keep its courts for good. */
  async #leaveUnpaid(due: PaymentDemand) {
    const { stadium, stadiumBookingWhole } = rootStore;
    const reload = stadiumBookingWhole.refreshList;
    const { record, sent } = this.editor;
    // After a sign-out nobody may take it back, and after a change without an answer a card may have paid.
    if (sent || !currentScope().user) return reload();
    // WeChat may have the money.
    if (await doubtOf(paymentOf(due)).stands()) return reload();
    if (record?.id) {
      toast(`改动已保存，还有¥${toYuanWithFen(due.params.real_cost)}未支付`, 'info', 4);
      return reload();
    }
    quietly(
      stadium.sendChange(cancellingOf(due), {
        send: () => this.#takeBack(due),
        reload,
        done: '包场未支付，已取消',
      }),
    );
  }

  /** Of a new block nothing may stay: where the answer is lost, it is asked for once more. */
  async #takeBack({ id }: PaymentDemand) {
    try {
      await blockService.postCancel(id);
    } catch (cause) {
      if (isRefusal(cause) || this.editor.record?.id) throw cause;
      await blockService.postCancel(id).catch((second) => {
        // The first one was heard.
        if (!isRefusal(second)) throw second;
      });
    }
  }

  /** For a form that keeps its rules. */
  async save() {
    if (this.isSaving) return;
    if (this.#due && !this.isChanged) this.#askToPay(this.#due);
    else await this.#saveAndPay(0);
  }

  async #saveAndPay(is_confirm: 0 | 1): Promise<void> {
    if (this.isSaving || !this.#isOpen) return;
    this.isSaving = true;
    const outcome = await this.#post(is_confirm)
      .catch(() => undefined)
      .finally(() => (this.isSaving = false));
    if (outcome === 'whole') return this.#finish(saved);
    // Nobody can tell what the lost answer asked to be paid; saved once more, the block does.
    if (outcome === 'partly') return this.#saveAndPay(is_confirm);
    if (outcome !== 'unpaid') return;
    await delay(sheetPause);
    if (this.#isOpen && this.#due) this.#askToPay(this.#due);
  }

  /** Rejects when it was refused, called off or had no answer: that has been told. */
  async #post(is_confirm: 0 | 1): Promise<Outcome> {
    const { editor } = this;
    const { stadium, stadiumBookingWhole } = rootStore;
    // As they stand once `before` has brought them up to date.
    let { fields } = editor;
    const find = () => findBlock(fields.stadium_id, editor.data);
    const once: Once<Outcome> | undefined = editor.id
      ? undefined
      : {
          of: `block ${fields.stadium_id}`,
          act: '包场',
          records: '包场列表',
          found: async () => {
            const block = await find();
            if (!block) return undefined;
            editor.id = block.id;
            return isWhole(block, fields) ? 'whole' : 'partly';
          },
        };
    return stadium.sendChange<Outcome>(`${action}.submit`, {
      before: async () => {
        // Nobody else can open a block before it has been paid for the first time.
        if (editor.record?.id && !(await editor.catchUp())) return false;
        ({ fields } = editor);
        // A card that has paid for this block can't always pay twice.
        const isInDoubt = fields.card_id && once && (await doubtOf(once).stands());
        return Boolean(isInDoubt && (await whileHere(find()))) || editor.isPriceShown();
      },
      send: () => this.#send(fields, is_confirm),
      reload: stadiumBookingWhole.refreshList,
      done: (outcome) => outcome === 'whole' && saved,
      refused: async (failure) => {
        if (is_confirm) await delay(alertPause);
        const isAsked =
          !is_confirm && this.#isOpen && rootStore.alert.tapDialog(failure, () => this.#saveAndPay(1));
        // Only the servers know of a clash.
        if (!isAsked) tell(failure.code && isRefusal(failure) ? '包场冲突' : '提示', failure);
      },
      once,
    });
  }

  async #send(fields: BlockEditor['fields'], is_confirm: 0 | 1): Promise<Outcome> {
    const { editor } = this;
    const post = editor.id ? blockService.postEdit : blockService.postAdd;
    try {
      const { data } = await saving(editor, fields, post({ ...fields, id: editor.id, is_confirm }));
      this.#due = data?.type === 'pay' ? data : undefined;
      // Also where a message lies above the form by now: what is changed there belongs to this block.
      editor.id = this.#due?.id || editor.id;
    } finally {
      // Who has left meanwhile won't be asked to pay, neither for this nor for what it was before.
      if (this.#due && !this.#isOpen) this.#leaveUnpaid(this.#due);
    }
    return this.#due ? 'unpaid' : 'whole';
  }

  #askToPay(due: PaymentDemand) {
    rootStore.alert.tapCartPay({ fee: due.params.real_cost, callback: () => this.#pay(due) });
  }

  async #pay(due: PaymentDemand) {
    const { cart, stadium, stadiumBookingWhole } = rootStore;
    const reload = stadiumBookingWhole.refreshList;
    if (stadium.loading(cancellingOf(due))) return;
    const once = paymentOf(due);
    const mayBePaid = await doubtOf(once).stands();
    try {
      await cart.tapPayActivity(due.params, () => this.#finish(saved), once);
    } catch (cause) {
      // No payment was started; the one before may still succeed.
      if (Failure.from(cause).busy) return;
      // WeChat may have the money, of this try or the one before: the block stays, and the list tells whether it is paid.
      if (mayBePaid || !isRefusal(cause)) return reload();
      const cancelled = stadium.sendChange(cancellingOf(due), {
        send: () => this.#takeBack(due),
        after: () => this.#finish('保存失败', 'fail'),
        reload,
      });
      // It may be gone, and nobody is to pay for it any more. The list tells.
      quietly(cancelled.catch((failure) => isRefusal(failure) || this.#finish(failure.message, 'info')));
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
      refused: (failure) => delay(alertPause).then(() => tell('提示', failure)),
    });
    this.#finish('删除成功');
  }

  #finish(text: string, kind: ToastKind = 'success') {
    if (this.#isOpen) {
      this.#isOpen = false;
      rootStore.cart.hidePay();
      this.leave();
    }
    this.#due = undefined;
    rootStore.stadiumBookingWhole.refreshList();
    toast(text, kind);
  }
}

const paymentOf = ({ id }: PaymentDemand) => ({
  of: `block's payment ${id}`,
  act: '支付',
  records: '包场列表',
});

/** The block as it was found, against what was sent for it. */
function isWhole(block: BlockBookingRecord, { card_id, remark, is_exclude }: BlockEditor['fields']) {
  const there = formOf(block);
  const isPaidSo = (Number(block.card_id) || 0) === card_id;
  return (
    isPaidSo &&
    remark === there.remark &&
    is_exclude === there.is_exclude &&
    block.status === blockStatus.active
  );
}

/** After a lost answer. A colleague may have given the same grounds and times to somebody else. */
async function findBlock(stadium_id: number, form: BlockForm) {
  const { data } = await blockService.getBlocks({ stadium_id, search_key: filter(form.mobile) });
  return data.data.find(
    (block) => block.status !== blockStatus.cancelled && isSameBlock(formOf(block), form),
  );
}

function tell(title: string, failure: Failure) {
  if (failure.stale || failure.busy) return;
  const contentText = failure.message || serverDialogOf(failure)?.content;
  notice({ title, contentText, alertText: '我知道了' });
}
