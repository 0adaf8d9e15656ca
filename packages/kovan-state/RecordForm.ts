import { observableRef, toJS } from 'mobx';
import { catchUp, type FieldNames, isEdited, saving } from './catchUp';
import { FormBase } from './FormBase';

/** A form over a record that others may change while it stands here. */
export class RecordForm<Form extends object> extends FormBase<Form> {
  @observableRef accessor known: Form;
  @observableRef accessor sent: Form | undefined;

  constructor(record: Form) {
    super(record);
    this.known = record;
  }

  /** Whether leaving loses something. */
  get isChanged(): boolean {
    return isEdited<Form>(this);
  }

  /** For `before` of a save: see `catchUp`. */
  catchUp(record: Form | Promise<Form>, names: FieldNames<Form>): Promise<boolean> {
    return catchUp<Form>(this, record, names);
  }

  /** For `after` of what adds a record: nothing that stands here is unsaved any more. */
  markSaved() {
    this.known = toJS(this.data);
  }

  /** Around the request of a save: see `saving`. */
  saving<Reply>(answer: Promise<Reply>): Promise<Reply> {
    return saving<Form, Reply>(this, toJS(this.data), answer);
  }
}
