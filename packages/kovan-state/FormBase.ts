import { computed, observable } from 'mobx';
import { Base } from './Base';

export interface Focusable {
  focus(): void;
}

/** How the text of a field is put in order while it is typed, and when it is complete. */
export interface Typing {
  format: (text: string) => string;
  complete?: (text: string) => boolean;
}

/** Base of the stores that hold a form. */
export class FormBase<Form extends object, Info extends object = object, Row = unknown> extends Base<
  Info,
  Row
> {
  @observable accessor data: Form;
  protected readonly typing: { [field in keyof Form]?: Typing } = {};
  readonly #blank: Form;
  #pending: ReturnType<typeof setTimeout> | undefined;

  constructor(blank: Form) {
    super();
    this.#blank = blank;
    this.data = { ...blank };
  }

  get mustFillData() {
    return Object.keys(this.#blank) as (keyof Form & string)[];
  }

  @computed get can_submit(): boolean {
    return this.mustFillData.every((name) => Boolean(this.data[name]));
  }

  reset() {
    clearTimeout(this.#pending);
    this.data = { ...this.#blank };
  }

  /**
   * Answers what an input calls with its text. The text shows at once and is put in order a moment later, so
   * that the input keeps up with fast typing; once it is complete the next input gets the focus.
   */
  setAttr<K extends keyof Form>(name: K, next?: Focusable | null) {
    return (value: Form[K]) => {
      this.data[name] = value;
      clearTimeout(this.#pending);
      const typing = this.typing[name];
      if (!typing) return;
      this.#pending = setTimeout(() => {
        const text = typing.format(String(value));
        this.data[name] = text as Form[K];
        if (typing.complete?.(text)) next?.focus();
      });
    };
  }

  /** A half-filled form is not for the next person. */
  resetUser() {
    this.reset();
  }
}
