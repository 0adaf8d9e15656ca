import { Failure } from 'kovan-util/failure';
import { autorun, observable } from 'mobx';
import { Base } from './Base';
import { toastClose, toasts } from './toast';

class Counter extends Base {
  @observable accessor count = 0;
  add(by = 1) {
    this.count += by;
    return this.count;
  }
  isAbove(limit: number) {
    return this.count > limit;
  }
}

const later = <T>(value?: T) => {
  let settle!: (value?: any) => void;
  let fail!: (cause: unknown) => void;
  const promise = new Promise<T>((resolve, reject) => {
    settle = resolve;
    fail = reject;
  });
  return { promise, settle: () => settle(value), fail };
};

const told = () => toasts.text?.text;
const loadingText = () => toasts.loading?.text;

afterEach(() => {
  toastClose();
  toasts.text = null;
});

test('operations work detached from their store and are tracked where a screen reads them', () => {
  const store = new Counter();
  const { add, isAbove } = store;
  const seen: boolean[] = [];
  const stop = autorun(() => seen.push(isAbove(1)));
  add(5);
  stop();
  expect(seen).toEqual([false, true]);
});

test('a second call is refused while the first runs, and the name is free afterwards', async () => {
  const store = new Counter();
  const first = later('done');
  const task = jest.fn(() => first.promise);
  const running = store.fetchWith('save', { callback: task, busyText: '正在保存' });
  expect(store.loading('save')).toBe(true);
  await expect(store.fetchWith('save', { callback: task, busyText: '正在保存' })).rejects.toMatchObject({
    busy: true,
    message: '正在保存',
  });
  expect(told()).toBe('正在保存');
  expect(loadingText()).toBe('拼命加载中');
  first.settle();
  await expect(running).resolves.toBe('done');
  expect(store.loading('save')).toBe(false);
  expect(task).toHaveBeenCalledTimes(1);
});

test('the loading toast closes after success, failure and a throwing task', async () => {
  const store = new Counter();
  const outcomes = [
    () => 1,
    () => store.rejectWith('保存失败'),
    () => {
      throw new Error('坏了');
    },
  ];
  for (const outcome of outcomes) {
    const callback = async () => {
      await Promise.resolve();
      return outcome();
    };
    const run = store.fetchWith('save', { callback, message: '保存中' });
    expect(loadingText()).toBe('保存中');
    await run.catch(() => {});
    expect(loadingText()).toBeUndefined();
  }
  expect(told()).toBe('保存失败');
});

test('a run leaves the loading toast of another one that still goes on', async () => {
  const [save, load] = [later(), later()];
  const store = new Counter();
  const saving = store.fetchWith('save', { callback: () => save.promise, message: '保存中' });
  const loading = new Counter().baseFetch('load', () => load.promise);
  load.settle();
  await loading;
  expect(loadingText()).toBe('保存中');
  save.settle();
  await saving;
  expect(loadingText()).toBeUndefined();
});

test('a prefix that rejects is the outcome: no loading toast, no callback', async () => {
  const store = new Counter();
  const callback = jest.fn();
  const run = store.fetchWith('save', { prefix: () => store.rejectWith('请输入手机号'), callback });
  await expect(run).rejects.toThrow('请输入手机号');
  expect(callback).not.toHaveBeenCalled();
  expect(loadingText()).toBeUndefined();
});

test('whatever goes wrong arrives as a Failure', async () => {
  const store = new Counter();
  for (const [cause, message] of [
    ['文字', '文字'],
    [{ message: '记录', code: 301, data: { mode: 1 } }, '记录'],
    [new Failure('失败'), '失败'],
    [undefined, ''],
  ] as const) {
    const failure = await store.baseFetch('x', () => store.reject(cause)).catch((one) => one);
    expect(failure).toBeInstanceOf(Failure);
    expect(String(failure)).toBe(message);
  }
});
