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
  /** As the servers have it. */
  #saved = '';

  constructor(blank: () => Data) {
    super();
    this.#blank = blank;
    this.data = blank();
    this.#saved = this.essence;
  }

  reset() {
    this.setData(this.#blank());
    this.hasUpdateData = false;
  }

  /** The record as the server has it: what it lacks stays absent. */
  setData(record: Data) {
    this.data = record;
    this.#saved = this.essence;
  }

  /** What a save would change. */
  protected get essence(): string {
    return JSON.stringify(this.data);
  }

  /** Whether leaving would lose something. */
  get isChanged(): boolean {
    return this.essence !== this.#saved;
  }

  /** Sends the page as it is now; what is typed meanwhile still waits for the next save. */
  async save<Answer>(send: () => Promise<Answer>): Promise<Answer> {
    const { data, essence } = this;
    const answer = await send();
    // Another record may have come meanwhile.
    if (this.data === data) this.#saved = essence;
    return answer;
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
