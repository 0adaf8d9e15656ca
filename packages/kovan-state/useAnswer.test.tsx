/** @jest-environment jsdom */
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { Base } from './Base';
import { rootStore } from './rootStore';
import { toasts } from './toast';
import { useAnswer } from './useAnswer';

(globalThis as any).IS_REACT_ACT_ENVIRONMENT = true;

/** A screen whose requests wait until the test answers them, in any order. */
async function open() {
  const stadium = new Base<{ id: number }>();
  rootStore.addStore('stadium', stadium);
  stadium.setInfo({ id: 101 });
  const asked: { id: number; answer(data: string): void; fail(): void }[] = [];
  const seen: ReturnType<typeof useAnswer<string>>[] = [];
  function Screen({ id }: { id: number }) {
    const request = () =>
      new Promise<{ data: string }>((resolve, reject) => {
        asked.push({ id, answer: (data) => resolve({ data }), fail: () => reject(new Error('断网')) });
      });
    seen.push(useAnswer(request, [id]));
    return null;
  }
  const root = createRoot(document.createElement('div'));
  const show = (id: number) => act(async () => root.render(<Screen id={id} />));
  await show(1);
  return { asked, seen, show, stadium };
}

const step = (run: () => unknown) => act(async () => void run());

test('an answer to a former question never shows, not even for one drawing', async () => {
  const { asked, seen, show } = await open();
  await step(() => asked[0].answer('一'));
  seen.length = 0;
  await show(2);
  await show(3);
  await step(() => asked[2].answer('三'));
  await step(() => asked[1].answer('二'));
  expect(new Set(seen.map(({ data }) => data))).toEqual(new Set([undefined, '三']));
  expect(seen.at(-1)).toMatchObject({ data: '三', loading: false });
});

test('a failed reload is told, and what was there stays', async () => {
  const { asked, seen } = await open();
  await step(() => asked[0].answer('一'));
  await step(seen.at(-1)!.reload);
  await step(asked[1].fail);
  expect(seen.at(-1)).toMatchObject({ data: '一', loading: false, failure: { message: '断网' } });
  expect(toasts.text?.text).toBe('断网');
});

test('what waited for the end of a request stays while it is asked again', async () => {
  const { asked, seen, stadium } = await open();
  await step(asked[0].fail);
  await step(seen.at(-1)!.reload);
  expect(seen.at(-1)).toMatchObject({ loading: true, isAnswered: true, failure: undefined });
  await step(() => stadium.setInfo({ id: 102 }));
  expect(seen.at(-1)!.isAnswered).toBe(false);
});

test("another venue is asked anew, and the former one's answer is dropped", async () => {
  const { asked, seen, stadium } = await open();
  await step(() => stadium.setInfo({ id: 102 }));
  await step(() => asked[0].answer('旧馆'));
  expect(seen.at(-1)).toMatchObject({ data: undefined, loading: true, failure: undefined });
  await step(() => asked[1].answer('新馆'));
  expect(seen.at(-1)!.data).toBe('新馆');
});
