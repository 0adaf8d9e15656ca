import { Base } from 'kovan-state/Base';
import { catchUp, type FieldLabels, saving } from 'kovan-state/catchUp';
import { toRecord } from 'kovan-util/normalizeReply';
import { firstFailure, type Rule } from 'kovan-util/validate';
import { compareStructural, observable, toJS } from 'mobx';

/** One page of a venue's application, while it is shown or edited. */
export class PageModel<Data extends object> extends Base {
  @observable accessor data: Data;
  /** Whether a field was set since the last reset. */
  @observable accessor hasUpdateData = false;
  readonly rules: readonly Rule<Data>[] = [];
  /**
   * Labels of the fields that `editsOf` returns. `catchUp` shows them if someone else has changed a field
   * that the manager has edited, too.
   */
  protected readonly names: FieldLabels<any> = {};
  /** The page as last read from the servers or saved to them. */
  known: Data;
  /** The page as last sent, if the outcome of that save is unknown. */
  sent: Data | undefined;
  readonly #blank: () => Data;
  /** Returns the defaults for fields that a record lacks. */
  readonly #defaults: () => Partial<Data>;
  /**
   * The page's content when it was last read or saved. Unlike `known`, it includes what can't be saved yet,
   * such as an incomplete price.
   */
  #settledEdits: object;

  constructor(blank: () => Data, defaults: () => Partial<Data> = blank) {
    super();
    this.#blank = blank;
    this.#defaults = defaults;
    this.data = this.known = blank();
    this.#settledEdits = this.currentEdits;
  }

  reset() {
    this.setData(this.#blank());
    this.hasUpdateData = false;
  }

  /** Loads a server record. Missing fields get their defaults; a page that was never saved is empty. */
  setData(record: Data) {
    this.data = this.known = { ...this.#defaults(), ...toRecord(record, this.#blank()) };
    this.sent = undefined;
    this.#settledEdits = this.currentEdits;
  }

  /** The data that a save sends. */
  protected get payload(): Data {
    return toJS(this.data);
  }

  /**
   * Returns a record's editable fields. Fields that only make sense together are wrapped in a list with one
   * object, so that they are merged as one value.
   */
  protected editsOf(record: Data): object {
    return record;
  }

  /**
   * Returns the edits. If an earlier save has already added a new row, gives the row its id from the latest
   * record.
   */
  protected matchNewRows(edits: any, _now: any): object {
    return edits;
  }

  /** The page's current content, as a plain copy. */
  protected get currentEdits(): object {
    return this.toJson(this.editsOf(this.data));
  }

  /**
   * Writes merged edits to the page. Related fields that can't be edited are taken from the latest record.
   */
  protected applyEdits(edits: any, _now: Data) {
    Object.assign(this.data, edits);
  }

  /** Whether leaving the page would lose changes. */
  get isChanged(): boolean {
    const { currentEdits, sent } = this;
    const matches = (record: Data) => compareStructural(currentEdits, this.toJson(this.editsOf(record)));
    if (sent && !matches(sent)) return true;
    return !matches(this.known) && !compareStructural(currentEdits, this.#settledEdits);
  }

  /**
   * Abandons the unsaved changes, after the manager was warned: they stay on the page but are no longer
   * saved.
   */
  abandonEdits() {
    this.sent = undefined;
    this.#settledEdits = this.currentEdits;
  }

  /**
   * Merges the latest record into the page. If someone else has changed the same field, asks the manager or,
   * if `canAsk` is false, leaves the page as it is. Resolves to false if the page can't be saved.
   */
  async catchUp(record: Partial<Data>, canAsk: boolean): Promise<boolean> {
    const { data, isChanged } = this;
    // An empty record contains nothing new: use `known` instead.
    const now = Object.keys(record).length ? ({ ...this.#defaults(), ...record } as Data) : this.known;
    const [known, mine, present, sent] = [this.known, this.payload, now, this.sent ?? this.known].map((one) =>
      this.toJson(this.editsOf(one)),
    );
    const form = { known, data: this.matchNewRows(mine, present), sent };
    // Also stop if another record was loaded into the page meanwhile.
    if (!(await catchUp(form, present, this.names, canAsk)) || this.data !== data) return false;
    this.applyEdits(form.data, now);
    this.known = now;
    this.sent = undefined;
    this.#settledEdits = isChanged ? present : this.currentEdits;
    return true;
  }

  /**
   * Saves a snapshot of the page, with `other` overriding some of its fields. Later edits are left for the
   * next save.
   */
  async save<Result>(send: () => Promise<Result>, other: Partial<Data> = {}): Promise<Result> {
    const { currentEdits } = this;
    const payload = { ...this.payload, ...other };
    const response = await saving(this, payload, send());
    if (this.known === payload) this.#settledEdits = currentEdits;
    return response;
  }

  setAttr<Name extends keyof Data>(name: Name, marksChanged = true) {
    return (value: Data[Name]) => {
      if (marksChanged) this.hasUpdateData = true;
      this.data[name] = value;
    };
  }

  /** Message for the first missing or invalid field. */
  get fault(): string | undefined {
    return firstFailure(this.data, this.rules)?.message;
  }

  validData(showsToast = true): boolean {
    const { fault } = this;
    if (fault && showsToast) this.toast(fault);
    return !fault;
  }
}
