/** @jest-environment jsdom */
import { rootStore } from 'kovan-state/rootStore';
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { assembleStores } from '@/app/stores';
import { RobotNotice } from './Robot';

(globalThis as any).IS_REACT_ACT_ENVIRONMENT = true;

assembleStores();

const saleNotice = { title: '高低平峰', desc: '球友周**预订了闲时场地，增收60元' };

test.each([
  [1, { type: 2, list: [saleNotice] }],
  [1, { type: 1, list: [] }],
  // Nothing has been sold yet.
  [0, { type: 2, list: [] }],
])('shows %i notices for the robot data %j', async (count, robot) => {
  rootStore.ai.robotTessaro = robot;
  const page = document.body.appendChild(document.createElement('div'));
  const root = createRoot(page);
  await act(async () => root.render(<RobotNotice />));
  expect(page.childElementCount).toBe(count);
  await act(async () => root.unmount());
});
