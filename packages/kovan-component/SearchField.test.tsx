/** @jest-environment jsdom */
import { act, useState } from 'react';
import { createRoot } from 'react-dom/client';
import { SearchField } from './SearchField';

(globalThis as any).IS_REACT_ACT_ENVIRONMENT = true;

const setValue = Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')!.set!;

test.each([
  ['137 1234 5678', '13712345678'],
  ['137-1234-5678', '13712345678'],
  ['\u202d+86 137 1234 5678\u202c', '13712345678'],
  ['137 1234', '137 1234'],
  ['8613712345678', '8613712345678'],
  ['6222 0213 7123 4567', '6222 0213 7123 4567'],
  ['KV137 1234 5678', 'KV137 1234 5678'],
  ['张三 13712345678', '张三 13712345678'],
])('"%s" is searched as "%s", but stays in the field as typed', async (typed, word) => {
  const page = document.body.appendChild(document.createElement('div'));
  const root = createRoot(page);
  const onSearch = jest.fn();
  const Owner = () => {
    const [text, setText] = useState('');
    onSearch(text);
    return <SearchField defaultValue={text} onChange={setText} />;
  };
  await act(async () => root.render(<Owner />));
  const input = page.querySelector('input')!;
  await act(async () => {
    setValue.call(input, typed);
    input.dispatchEvent(new Event('input', { bubbles: true }));
  });
  expect([onSearch.mock.lastCall, input.value]).toEqual([[word], typed]);
  await act(async () => root.unmount());
});
