/** @jest-environment jsdom */
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { Base } from './Base';
import { rootStore } from './rootStore';
import { toasts } from './toast';
import { useRequest } from './useRequest';

(globalThis as any).IS_REACT_ACT_ENVIRONMENT = true;

/** Renders a screen whose requests stay pending until the test settles them, in any order. */
async function open() {
  const stadium = new Base<{ id: number }>();
  rootStore.addStore('stadium', stadium);
  stadium.setInfo({ id: 101 });
  const requests: { id: number; answer(data: string): void; fail(): void }[] = [];
  const renders: ReturnType<typeof useRequest<string>>[] = [];
  function Screen({ id }: { id: number }) {
    const request = () =>
      new Promise<{ data: string }>((resolve, reject) => {
        requests.push({ id, answer: (data) => resolve({ data }), fail: () => reject(new Error('断网')) });
      });
    renders.push(useRequest(request, [id]));
    return null;
  }
  const root = createRoot(document.createElement('div'));
  const show = (id: number) => act(async () => root.render(<Screen id={id} />));
  await show(1);
  return { requests, renders, show, stadium };
}

const step = (run: () => unknown) => act(async () => void run());

test('the response to an outdated request never shows, not even for one render', async () => {
  const { requests, renders, show } = await open();
  await step(() => requests[0].answer('一'));
  renders.length = 0;
  await show(2);
  await show(3);
  await step(() => requests[2].answer('三'));
  await step(() => requests[1].answer('二'));
  expect(new Set(renders.map(({ data }) => data))).toEqual(new Set([undefined, '三']));
  expect(renders.at(-1)).toMatchObject({ data: '三', loading: false });
});

test('a failed reload shows its error, and the old data stays', async () => {
  const { requests, renders } = await open();
  await step(() => requests[0].answer('一'));
  await step(renders.at(-1)!.reload);
  await step(requests[1].fail);
  expect(renders.at(-1)).toMatchObject({ data: '一', loading: false, failure: { message: '断网' } });
  expect(toasts.text?.text).toBe('断网');
});

test('isAnswered stays true during a reload, until the venue changes', async () => {
  const { requests, renders, stadium } = await open();
  await step(requests[0].fail);
  await step(renders.at(-1)!.reload);
  expect(renders.at(-1)).toMatchObject({ loading: true, isAnswered: true, failure: undefined });
  await step(() => stadium.setInfo({ id: 102 }));
  expect(renders.at(-1)!.isAnswered).toBe(false);
});

test('switching venues sends a new request, and the response for the old venue is ignored', async () => {
  const { requests, renders, stadium } = await open();
  await step(() => stadium.setInfo({ id: 102 }));
  await step(() => requests[0].answer('旧馆'));
  expect(renders.at(-1)).toMatchObject({ data: undefined, loading: true, failure: undefined });
  await step(() => requests[1].answer('新馆'));
  expect(renders.at(-1)!.data).toBe('新馆');
});
