import { confirm, notice } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { inScope } from 'kovan-state/scope';
import { type ToastKind, toast } from 'kovan-state/toast';
import { Failure } from 'kovan-util/failure';
import { delay } from 'kovan-util/tools';
import { observable } from 'mobx';
import { serverDialogOf } from '@/alert/serverDialog';
import { type BlockBookingRequest, blockService, type PaymentDemand } from '@/stores/booking/blockService';
import type { BlockEditor } from './BlockEditor';

const action = 'StadiumGroundBookingWholeManageAddPage';
const sheetPause = 500;
/** Lets the dialog before it fade. */
const alertPause = 200;

/** Saves, pays and deletes the block of an editor. */
export class BlockSaving {
  @observable accessor isSaving = false;
  /** The form as the server has it. */
  #saved: string;
  /** What the server asked for when it was saved. */
  #due: PaymentDemand | undefined;
  /** The screen is there and its work isn't done. */
  #isOpen = false;

  constructor(
    private readonly editor: BlockEditor,
    private readonly leave: () => void,
  ) {
    this.#saved = JSON.stringify(editor.fields);
  }

  get isChanged() {
    return JSON.stringify(this.editor.fields) !== this.#saved;
  }

  /** What the form as it stands has been saved for, and nobody has paid yet. */
  get dueFen() {
    return this.isSaving || this.isChanged ? undefined : this.#due?.params.real_cost;
  }

  open() {
    this.#isOpen = true;
  }

  close() {
    // A block that is left unpaid is saved all the same.
    if (this.#isOpen && this.#due) {
      rootStore.cart.hidePay();
      rootStore.stadiumBookingWhole.refreshList();
    }
    this.#isOpen = false;
  }

  /** For a form that keeps its rules. */
  async save() {
    if (this.isSaving) return;
    if (this.#due && !this.isChanged) this.#askToPay(this.#due);
    else await this.#post(this.editor.fields, 0);
  }

  async #post(fields: Omit<BlockBookingRequest, 'id'>, is_confirm: 0 | 1) {
    if (this.isSaving || !this.#isOpen) return;
    const { editor } = this;
    const send = async () => {
      const post = editor.id ? blockService.postEdit : blockService.postAdd;
      const { data } = await inScope(post({ ...fields, id: editor.id, is_confirm }));
      if (data?.type !== 'pay') return this.#finish('保存成功');
      editor.id = data.id || editor.id;
      this.#saved = JSON.stringify(fields);
      this.#due = data;
      await delay(sheetPause);
      if (this.#isOpen) this.#askToPay(data);
      else rootStore.stadiumBookingWhole.refreshList();
    };
    // Whatever becomes of this save, the amount of the former one can't be trusted any more.
    if (this.#due) this.#saved = '';
    this.isSaving = true;
    try {
      await rootStore.stadium.fetchWith(`${action}.submit`, send);
    } catch (cause) {
      const failure = Failure.from(cause);
      if (is_confirm) await delay(alertPause);
      const isAsked =
        !is_confirm && this.#isOpen && rootStore.alert.tapDialog(failure, () => this.#post(fields, 1));
      if (!isAsked) tell('包场冲突', failure);
    } finally {
      this.isSaving = false;
    }
  }

  #askToPay(due: PaymentDemand) {
    rootStore.alert.tapCartPay({ fee: due.params.real_cost, callback: () => this.#pay(due) });
  }

  async #pay(due: PaymentDemand) {
    const { cart, stadium } = rootStore;
    const cancelling = `${action}.cancel`;
    if (stadium.loading(cancelling)) return;
    try {
      await cart.tapPayActivity(due.params, () => this.#finish('保存成功'));
    } catch (cause) {
      // No payment was started; the one before may still succeed.
      if (Failure.from(cause).busy) return;
      await stadium
        .fetchWith(cancelling, () => inScope(blockService.postCancel(due.id)))
        .then(
          () => this.#finish('保存失败', 'fail'),
          (refusal) => void stadium.rejectWith(refusal),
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
    try {
      await rootStore.stadium.fetchWith(`${action}.onRemove`, () =>
        inScope(blockService.postDelete(this.editor.id)),
      );
      this.#finish('删除成功');
    } catch (cause) {
      await delay(alertPause);
      tell('提示', Failure.from(cause));
    }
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

function tell(title: string, failure: Failure) {
  if (failure.stale || failure.busy) return;
  const contentText = failure.message || serverDialogOf(failure)?.content;
  notice({ title, contentText, alertText: '我知道了' });
}
