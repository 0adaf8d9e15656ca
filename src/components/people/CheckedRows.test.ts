import { CheckedRows } from './CheckedRows';

it("unchecking a row removes it from the caller's selection", () => {
  const selection = { 5: { id: 5 }, 7: { id: 7 } };
  new CheckedRows(({ id }) => id, selection).toggle({ id: 5 });
  expect(selection).toEqual({ 7: { id: 7 } });
});
