/** @jest-environment jsdom */
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { Text } from './text';

(globalThis as any).IS_REACT_ACT_ENVIRONMENT = true;

test.each([
  ['5月14日 周四 8号片场、12号片场', ['8号片场', '12号片场']],
  [['已选', '8号片场'], ['8号片场']],
  ['共8片场地', []],
])('the name of a court is never split across lines: %s', async (children, whole) => {
  const container = document.createElement('div');
  await act(async () => createRoot(container).render(<Text>{children}</Text>));
  expect([...container.querySelectorAll('span')].map(({ textContent }) => textContent)).toEqual(whole);
  expect(container.textContent).toBe([children].flat().join(''));
});
