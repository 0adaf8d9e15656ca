import { Base } from 'kovan-state/Base';
import { catchUp, type FieldNames, saving } from 'kovan-state/catchUp';
import { recordOf } from 'kovan-util/inOrder';
import { firstFailure, type Rule } from 'kovan-util/validate';
import { compareStructural, observable, toJS } from 'mobx';

/** One page of a venue's application, while it is shown or edited. */
export class PageModel<Data extends object> extends Base {
  @observable accessor data: Data;
  /** A field was set since the last reset. */
  @observable accessor hasUpdateData = false;
  readonly rules: readonly Rule<Data>[] = [];
  /** What the fields of `editsOf` are called where somebody else has changed them too: see `catchUp`. */
  protected readonly names: FieldNames<any> = {};
  /** As the servers have it, as far as it was read or saved here. */
  known: Data;
  /** What was saved from here without a clear answer. */
  sent: Data | undefined;
  readonly #blank: () => Data;
  /** What a record has where it lacks a field. */
  readonly #usual: () => Partial<Data>;
  /** As it stood when it was read or saved: what can't be saved yet stays here. */
  #settled: object;

  constructor(blank: () => Data, usual: () => Partial<Data> = blank) {
    super();
    this.#blank = blank;
    this.#usual = usual;
    this.data = this.known = blank();
    this.#settled = this.essence;
  }

  reset() {
    this.setData(this.#blank());
    this.hasUpdateData = false;
  }

  /** The record as the server has it. What it lacks is empty, and so is a page that was never saved. */
  setData(record: Data) {
    this.data = this.known = { ...this.#usual(), ...recordOf(record, this.#blank()) };
    this.sent = undefined;
    this.#settled = this.essence;
  }

  /** What a save sends. */
  protected get outgoing(): Data {
    return toJS(this.data);
  }

  /** What can be changed on the page. Fields that only mean something together are a record in a list of its own. */
  protected editsOf(record: Data): object {
    return record;
  }

  /** The same edits. What is new here takes the id of what has come to the record meanwhile, where both are one thing. */
  protected recognised(edits: any, _now: any): object {
    return edits;
  }

  /** What stands on the page. */
  protected get essence(): object {
    return this.toJson(this.editsOf(this.data));
  }

  /** Takes the edits, with what else belongs to them in the record as it is by now. */
  protected follow(edits: any, _now: Data) {
    Object.assign(this.data, edits);
  }

  /** Whether leaving would lose something. */
  get isChanged(): boolean {
    const { essence, sent } = this;
    const isAsIn = (record: Data) => compareStructural(essence, this.toJson(this.editsOf(record)));
    if (sent && !isAsIn(sent)) return true;
    return !isAsIn(this.known) && !compareStructural(essence, this.#settled);
  }

  /** What stands here goes no further: whoever leaves without it was told so. */
  giveUp() {
    this.sent = undefined;
    this.#settled = this.essence;
  }

  /**
   * Lets the page follow the record as it is by now. Where somebody has changed the same thing the manager decides; if
   * nobody `asks`, the page stays as it is. Answers no when it can't be saved.
   */
  async catchUp(record: Partial<Data>, asks: boolean): Promise<boolean> {
    const { data, isChanged } = this;
    // An empty page says nothing of what is known.
    const now = Object.keys(record).length ? ({ ...this.#usual(), ...record } as Data) : this.known;
    const [known, mine, present, sent] = [this.known, this.outgoing, now, this.sent ?? this.known].map(
      (one) => this.toJson(this.editsOf(one)),
    );
    const form = { known, data: this.recognised(mine, present), sent };
    // Another record may have come meanwhile.
    if (!(await catchUp(form, present, this.names, asks)) || this.data !== data) return false;
    this.follow(form.data, now);
    this.known = now;
    this.sent = undefined;
    this.#settled = isChanged ? present : this.essence;
    return true;
  }

  /** Sends the page as it is now, or with `other` fields; what is typed meanwhile still waits for the next save. */
  async save<Answer>(send: () => Promise<Answer>, other: Partial<Data> = {}): Promise<Answer> {
    const { essence } = this;
    const outgoing = { ...this.outgoing, ...other };
    const answer = await saving(this, outgoing, send());
    if (this.known === outgoing) this.#settled = essence;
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
