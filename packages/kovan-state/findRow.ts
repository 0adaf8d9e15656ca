import { Failure } from 'kovan-util/failure';

/**
 * Finds a record that can only be loaded as part of a list. Loads page after page, and throws if the record
 * is gone.
 */
export async function findRow<Row extends { id: unknown }>(
  id: Row['id'],
  read: (page: number) => Promise<{ data?: Row[] | null }>,
): Promise<Row> {
  let first: unknown;
  for (let page = 1; ; page++) {
    const { data } = await read(page);
    // Also stop if a page repeats: past the end, some lists return their last page again.
    if (!data?.length || data[0].id === first) throw new Failure('该记录已被删除');
    const row = data.find((one) => String(one.id) === String(id));
    if (row) return row;
    first = data[0].id;
  }
}
