import { observableRef, toJS } from 'mobx';
import { catchUp, type FieldNames, isEdited, saving } from './catchUp';
import type { Change } from './change';
import { FormBase } from './FormBase';

/** A form that knows what of it is saved: over a record that others may change while it stands here, or a new one. */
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

  /**
   * Once it is done, the form is saved as it went out, wherever the manager is by then. Of a record that he has deleted
   * nothing is left to be lost either.
   */
  override sendChange<Reply>(name: string, { send, after, ...change }: Change<Reply>): Promise<Reply> {
    return super.sendChange(name, {
      ...change,
      send: () => this.saving(send()),
      after: (reply) => {
        // Its answer was lost, and the servers turn out to have it.
        if (this.sent) Object.assign(this, { known: this.sent, sent: undefined });
        return after?.(reply);
      },
    });
  }

  /** Around the request of a save that another store sends: see `saving`. */
  saving<Reply>(answer: Promise<Reply>): Promise<Reply> {
    return saving<Form, Reply>(this, toJS(this.data), answer);
  }
}
