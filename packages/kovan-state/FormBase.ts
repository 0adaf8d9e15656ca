import { computed, observable } from 'mobx';
import { Base } from './Base';

export interface Focusable {
  focus(): void;
}

/** How a field's text is formatted while the user types, and when it is complete. */
export interface FieldFormat {
  format: (text: string) => string;
  complete?: (text: string) => boolean;
}

/** Base class of the stores that hold a form. */
export class FormBase<Form extends object, Info extends object = object, Row = unknown> extends Base<
  Info,
  Row
> {
  @observable accessor data: Form;
  protected readonly fieldFormats: { [field in keyof Form]?: FieldFormat } = {};
  readonly #initialData: Form;
  #pending: ReturnType<typeof setTimeout> | undefined;

  constructor(initialData: Form) {
    super();
    this.#initialData = initialData;
    this.data = { ...initialData };
  }

  get mustFillData() {
    return Object.keys(this.#initialData) as (keyof Form & string)[];
  }

  @computed get can_submit(): boolean {
    return this.mustFillData.every((name) => Boolean(this.data[name]));
  }

  reset() {
    clearTimeout(this.#pending);
    this.data = { ...this.#initialData };
  }

  /**
   * Returns the change handler of an input. The text shows at once and is formatted a moment later, so that
   * the input keeps up with fast typing. Once the text is complete, `next` gets the focus.
   */
  setAttr<K extends keyof Form>(name: K, next?: Focusable | null) {
    return (value: Form[K]) => {
      this.data[name] = value;
      clearTimeout(this.#pending);
      const fieldFormat = this.fieldFormats[name];
      if (!fieldFormat) return;
      this.#pending = setTimeout(() => {
        const text = fieldFormat.format(String(value));
        this.data[name] = text as Form[K];
        if (fieldFormat.complete?.(text)) next?.focus();
      });
    };
  }

  /** Clears the form, so that the next user doesn't find it half filled in. */
  resetUser() {
    this.reset();
  }
}
