import { compareStructural, observableRef, toJS } from 'mobx';
import { catchUp, type FieldNames } from './catchUp';
import { FormBase } from './FormBase';

/** A form over a record that others may change while it stands here. */
export class RecordForm<Form extends object> extends FormBase<Form> {
  /** The record as it was read, or as it was saved from here. */
  @observableRef accessor known: Form;

  constructor(record: Form) {
    super(record);
    this.known = record;
  }

  /** Whether leaving loses something. */
  get isChanged(): boolean {
    return !compareStructural(toJS(this.data), this.known);
  }

  /** For `before` of a save: see `catchUp`. */
  catchUp(record: Form | Promise<Form>, names: FieldNames<Form>): Promise<boolean> {
    return catchUp<Form>(this, record, names);
  }
}
