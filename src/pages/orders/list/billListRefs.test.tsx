/** @jest-environment jsdom */
import { act, useLayoutEffect } from 'react';
import { createRoot } from 'react-dom/client';
import { billListRefs, useBillListRef } from './billListRefs';

jest.mock('@react-navigation/native', () => ({ useIsFocused: () => true }));
Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });

const reloaded: string[] = [];

function List({ name, isShown }: { name: string; isShown: boolean }) {
  const remember = useBillListRef(isShown);
  useLayoutEffect(() => remember({ onHeaderRefresh: () => reloaded.push(name) }), [remember, name]);
  return null;
}

test('the list that was on top last is reloaded, and none that has closed', () => {
  const root = createRoot(document.createElement('div'));
  const steps: [open: string[], shown?: string][] = [
    [['orders', 'sales'], 'orders'],
    [['orders', 'sales'], 'sales'],
    [['orders', 'sales'], 'orders'],
    [['orders', 'sales', 'member'], 'member'],
    [['orders', 'sales']],
    [[]],
  ];
  for (const [open, shown] of steps) {
    act(() => root.render(open.map((name) => <List key={name} name={name} isShown={name === shown} />)));
    billListRefs.refreshList();
  }
  expect(reloaded).toEqual(['orders', 'sales', 'orders', 'member', 'orders']);
});
