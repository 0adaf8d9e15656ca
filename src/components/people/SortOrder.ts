import { observableRef, runInAction } from 'mobx';

/** The column and direction by which a list is sorted. Starts with the first column, descending. */
export class SortOrder<Column extends string = string> {
  @observableRef accessor state: { column: Column; isAscending: boolean };

  /**
   * `types` maps each column to the `order_type` for descending order. Ascending order is that number plus 1.
   */
  constructor(private readonly types: Record<Column, number>) {
    this.state = { column: this.columns[0]!, isAscending: false };
  }

  get columns() {
    return Object.keys(this.types) as Column[];
  }

  get order_type() {
    return this.types[this.state.column] + Number(this.state.isAscending);
  }

  sortBy(column: Column) {
    const { state } = this;
    runInAction(() => (this.state = { column, isAscending: column !== state.column || !state.isAscending }));
  }
}
