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

const deferred = <T>(value?: T) => {
  let settle!: (value?: any) => void;
  let fail!: (cause: unknown) => void;
  const promise = new Promise<T>((resolve, reject) => {
    settle = resolve;
    fail = reject;
  });
  return { promise, settle: () => settle(value), fail };
};

const toastText = () => toasts.text?.text;
const loadingText = () => toasts.loading?.text;

afterEach(() => {
  toastClose();
  toasts.text = null;
});

test('methods work detached from their store, and MobX tracks what they read', () => {
  const store = new Counter();
  const { add, isAbove } = store;
  const seen: boolean[] = [];
  const stop = autorun(() => seen.push(isAbove(1)));
  add(5);
  stop();
  expect(seen).toEqual([false, true]);
});

test('a second call with the same name is rejected while the first one is running', async () => {
  const store = new Counter();
  const first = deferred('done');
  const task = jest.fn(() => first.promise);
  const running = store.fetchWith('save', { callback: task, busyText: '正在保存' });
  expect(store.loading('save')).toBe(true);
  await expect(store.fetchWith('save', { callback: task, busyText: '正在保存' })).rejects.toMatchObject({
    busy: true,
    message: '正在保存',
  });
  expect(toastText()).toBe('正在保存');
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
  expect(toastText()).toBe('保存失败');
});

test('a call that ends leaves the loading toast of another call that is still running', async () => {
  const [save, load] = [deferred(), deferred()];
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

test('if `prefix` rejects, fetchWith neither shows the loading toast nor runs the callback', async () => {
  const store = new Counter();
  const callback = jest.fn();
  const run = store.fetchWith('save', { prefix: () => store.rejectWith('请输入手机号'), callback });
  await expect(run).rejects.toThrow('请输入手机号');
  expect(callback).not.toHaveBeenCalled();
  expect(loadingText()).toBeUndefined();
});

test('every error is converted to a Failure', async () => {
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
