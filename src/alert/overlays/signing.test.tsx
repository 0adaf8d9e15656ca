/** @jest-environment jsdom */
import { OverlayHost } from 'kovan-component/overlay';
import { rootStore } from 'kovan-state/rootStore';
import { toasts } from 'kovan-state/toast';
import { act, type ComponentType } from 'react';
import { createRoot } from 'react-dom/client';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { assembleStores } from '@/app/stores';
import DialogAIStadiumSignAgree from './DialogAIStadiumSignAgree';
import DialogSignAgree from './DialogSignAgree';

(globalThis as any).IS_REACT_ACT_ENVIRONMENT = true;
globalThis.ResizeObserver ??= class {
  observe() {}
  unobserve() {}
  disconnect() {}
};

assembleStores();
const { joinApply, nav, stadiumManagerAiSign: signing } = rootStore;
const navigate = jest.spyOn(nav, 'navigate').mockImplementation();

const metrics = {
  frame: { x: 0, y: 0, width: 375, height: 812 },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
};

const press = (role: string, name = '') =>
  act(async () => {
    const all = [...document.querySelectorAll<HTMLElement>(`[role=${role}], ${role}`)];
    all.find(({ textContent }) => textContent!.includes(name))!.click();
  });

it.each<[string, ComponentType, () => unknown, string, string, string]>([
  [
    'the entry agreement',
    DialogSignAgree,
    joinApply.openVideoSignAgree,
    '视频签约',
    '请先确认协议',
    'ApplyVideoSignNewPage',
  ],
  [
    'the rules of an AI venue',
    DialogAIStadiumSignAgree,
    () => {
      signing.visible = true;
    },
    '视频确认',
    '请先勾选阅读以上内容',
    'JoinApplyVideoAISign',
  ],
])('%s must be ticked before the video signing opens', async (_, Dialog, open, button, refusal, route) => {
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  await act(async () =>
    root.render(
      <SafeAreaProvider initialMetrics={metrics}>
        <Dialog />
        <OverlayHost />
      </SafeAreaProvider>,
    ),
  );
  await act(async () => open());
  await press('button', button);
  expect([toasts.text?.text, navigate.mock.calls]).toEqual([refusal, []]);
  await press('checkbox');
  await press('button', button);
  expect([navigate.mock.calls, joinApply.videoSignAgreeVisible, signing.visible]).toEqual([
    [[route]],
    false,
    false,
  ]);
  navigate.mockClear();
  await act(async () => root.unmount());
});
