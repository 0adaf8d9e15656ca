import { observableRef, runInAction } from 'mobx';

/** The column by which a list is sorted. It begins with the first one, from the top. */
export class SortOrder<Column extends string = string> {
  @observableRef accessor state: { by: Column; rising: boolean };

  /** Each column with its `order_type` from the top; the one from the bottom follows it. */
  constructor(private readonly types: Record<Column, number>) {
    this.state = { by: this.columns[0]!, rising: false };
  }

  get columns() {
    return Object.keys(this.types) as Column[];
  }

  get order_type() {
    return this.types[this.state.by] + Number(this.state.rising);
  }

  sortBy(by: Column) {
    const { state } = this;
    runInAction(() => (this.state = { by, rising: by !== state.by || !state.rising }));
  }
}
