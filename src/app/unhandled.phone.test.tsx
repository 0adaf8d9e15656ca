import { rootStore } from 'kovan-state/rootStore';
import { Failure } from 'kovan-util/failure';
import { registerStartStores } from './startStores';
import { reportUnhandled } from './unhandled';

registerStartStores();

test('an error in a tap or a timer ends the app only while it is still starting', () => {
  jest.replaceProperty(global as any, '__DEV__', false);
  const [handle, report] = [jest.fn(), jest.fn()];
  ErrorUtils.setGlobalHandler(handle);
  const stop = reportUnhandled(report);
  const isFatal = (cause: unknown = new TypeError()) => {
    ErrorUtils.getGlobalHandler()(cause, true);
    return handle.mock.lastCall[1];
  };
  const atStart = isFatal();
  rootStore.nav.setRootState({ routes: [{ name: 'Login' }] } as any);
  expect([atStart, isFatal(), isFatal(new Failure('已提示'))]).toEqual([true, false, false]);
  expect(report).toHaveBeenCalledTimes(2);
  // An uncaught render error unmounts the whole app, which calls `stop`. From then on, every error is fatal.
  stop();
  expect(isFatal()).toBe(true);
});
