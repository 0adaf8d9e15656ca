import { findRow } from './findRow';

it('finds a record beyond the first page', async () => {
  const pages = [[{ id: 1 }], [{ id: 2 }]];
  expect(await findRow(2, async (page) => ({ data: pages[page - 1] }))).toEqual({ id: 2 });
});
