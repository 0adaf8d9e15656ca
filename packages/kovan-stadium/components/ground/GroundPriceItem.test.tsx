/** @jest-environment jsdom */
import { observable, runInAction } from 'mobx';
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { GroundPriceItem } from './GroundPriceItem';

(globalThis as any).IS_REACT_ACT_ENVIRONMENT = true;

test('a court shows that it was selected, even if its parent does not render again', async () => {
  const chosen = observable.set<number>();
  const container = document.body.appendChild(document.createElement('div'));
  await act(async () =>
    createRoot(container).render(
      <GroundPriceItem
        info={{ id: 1, name: '1号片场', price: '70.40' }}
        isSelect={({ id }) => chosen.has(id)}
      />,
    ),
  );
  const isChecked = () => container.querySelector('[role=checkbox]')?.getAttribute('aria-checked');
  expect(isChecked()).toBe('false');
  await act(async () => runInAction(() => chosen.add(1)));
  expect(isChecked()).toBe('true');
});
