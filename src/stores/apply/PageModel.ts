import { Base } from 'kovan-state/Base';
import { firstFailure, type Rule } from 'kovan-util/validate';
import { observable } from 'mobx';

/** One page of a venue's application, while it is shown or edited. */
export class PageModel<Data extends object> extends Base {
  @observable accessor data: Data;
  /** A field was set since the last reset. */
  @observable accessor hasUpdateData = false;
  readonly rules: readonly Rule<Data>[] = [];
  readonly #blank: () => Data;

  constructor(blank: () => Data) {
    super();
    this.#blank = blank;
    this.data = blank();
  }

  reset() {
    this.data = this.#blank();
    this.hasUpdateData = false;
  }

  /** The record as the server has it: what it lacks stays absent. */
  setData(record: Data) {
    this.data = record;
  }

  setAttr<Name extends keyof Data>(name: Name, marksChanged = true) {
    return (value: Data[Name]) => {
      if (marksChanged) this.hasUpdateData = true;
      this.data[name] = value;
    };
  }

  /** The first thing that is missing or wrong. */
  get fault(): string | undefined {
    return firstFailure(this.data, this.rules)?.message;
  }

  validData(showsToast = true): boolean {
    const { fault } = this;
    if (fault && showsToast) this.toast(fault);
    return !fault;
  }
}
