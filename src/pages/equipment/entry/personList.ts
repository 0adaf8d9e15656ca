interface Reloadable {
  onHeaderRefresh(): unknown;
}

let list: Reloadable | undefined;

/** The list of persons, for as long as its screen is there. */
export const setListRef = (next?: Reloadable) => {
  list = next;
};

/** A moment later, when the form has gone. */
export const refreshList = (delay = 100) => setTimeout(() => list?.onHeaderRefresh(), delay);
