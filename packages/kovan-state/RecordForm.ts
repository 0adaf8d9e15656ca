import { observableRef, toJS } from 'mobx';
import { catchUp, type FieldLabels, isEdited, saving } from './catchUp';
import type { Change } from './change';
import { FormBase } from './FormBase';

/**
 * A form for a new record, or for one that others may change at the same time. It keeps track of which edits
 * have been saved.
 */
export class RecordForm<Form extends object> extends FormBase<Form> {
  /** The record as it was last loaded or saved. */
  @observableRef accessor known: Form;
  /** The record as last sent, if it is unclear whether that save succeeded. */
  @observableRef accessor sent: Form | undefined;

  constructor(record: Form) {
    super(record);
    this.known = record;
  }

  /** Whether leaving the form would lose edits. */
  get isChanged(): boolean {
    return isEdited<Form>(this);
  }

  /**
   * Merges the latest version of the record into the form, and asks the manager about conflicts. Call it in
   * `before` of the change that saves the form: it resolves to false if the manager doesn't want to save.
   */
  catchUp(record: Form | Promise<Form>, names: FieldLabels<Form>): Promise<boolean> {
    return catchUp<Form>(this, record, names);
  }

  /**
   * Like `sendChange` of `Base`, but also keeps track of what has been saved. Once the change has succeeded,
   * treats the form's data at the time of sending as saved, even if the manager has left the screen. This is
   * also right for a deletion, after which there are no edits left to lose.
   */
  override sendChange<Reply>(name: string, { send, onSuccess, ...change }: Change<Reply>): Promise<Reply> {
    return super.sendChange(name, {
      ...change,
      send: () => this.saving(send()),
      onSuccess: (reply) => {
        // `sent` is still set if the response was lost, but the servers turned out to have the change. It is
        // then the saved record.
        if (this.sent) Object.assign(this, { known: this.sent, sent: undefined });
        return onSuccess?.(reply);
      },
    });
  }

  /**
   * Wraps the request that saves the form, so that the form knows which edits are saved. Only needed if
   * another store sends the request: `sendChange` does this itself.
   */
  saving<Reply>(request: Promise<Reply>): Promise<Reply> {
    return saving<Form, Reply>(this, toJS(this.data), request);
  }
}
