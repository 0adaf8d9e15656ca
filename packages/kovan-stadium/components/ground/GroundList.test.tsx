/** @jest-environment jsdom */
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { GroundList } from './GroundList';

(globalThis as any).IS_REACT_ACT_ENVIRONMENT = true;

test.each([
  [4, undefined, ['123', '4__']],
  [6, undefined, ['123', '456']],
  [3, 2, ['12', '3_']],
  [5, 4, ['1234', '5___']],
])('%i courts are arranged in lines with perLineCount %s', async (count, perLineCount, expected) => {
  const data = Array.from({ length: count }, (_, index) => ({ id: index, name: `${index + 1}`, price: 0 }));
  const container = document.createElement('div');
  await act(async () => createRoot(container).render(<GroundList data={data} perLineCount={perLineCount} />));
  const lines = [...container.firstElementChild!.children].map((line) =>
    [...line.children].map(({ textContent }) => textContent?.[0] ?? '_').join(''),
  );
  expect(lines).toEqual(expected);
});
