import { Failure } from 'kovan-util/failure';

/** For a record that the servers only give in a list: reads its pages until the record comes. */
export async function findRow<Row extends { id: unknown }>(
  id: Row['id'],
  read: (page: number) => Promise<{ data?: Row[] | null }>,
): Promise<Row> {
  let first: unknown;
  for (let page = 1; ; page++) {
    const { data } = await read(page);
    // Past the end some lists give their last page again.
    if (!data?.length || data[0].id === first) throw new Failure('该记录已被删除');
    const row = data.find((one) => String(one.id) === String(id));
    if (row) return row;
    first = data[0].id;
  }
}
