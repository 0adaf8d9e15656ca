import { resetPlatform } from 'kovan-platform/testing';
import { rootStore } from 'kovan-state/rootStore';
import { clearTextToast, keepTextToasts, toastClose, toasts } from 'kovan-state/toast';
import { setBaseUrl, setToken, setTransport } from 'kovan-util/api';
import { setClock } from 'kovan-util/clock';
import { settings } from 'kovan-util/settings';
import { storage } from 'kovan-util/storage';
import { createSandbox, isAnswering, type Sandbox } from '.';
import { publicUser } from './areas/accounts/signIn';
import { webSocketClass } from './messaging/socket';

const numberAsText = (name: string, value: unknown) =>
  Number.isInteger(value) && name !== 'code' ? String(value) : value;

/**
 * Wraps `fetch` to reply with whole numbers as strings, as the real servers may. Tests then fail for numbers
 * that `normalizeReply` doesn't recognise.
 */
export const withNumbersAsText =
  (fetch: Sandbox['fetch']): Sandbox['fetch'] =>
  async (...request) => {
    const reply = await fetch(...request);
    if (!reply.headers.get('Content-Type')?.includes('json')) return reply;
    return new Response(JSON.stringify(JSON.parse(await reply.text(), numberAsText)), reply);
  };

/**
 * Gives each test of a file a new sandbox, a freshly reset simulated phone and the real time. Call it once at
 * the top: `const sandbox = useSandbox();`. Then `sandbox().sent('bill/list')` returns the requests that
 * reached the servers.
 */
export function useSandbox(): () => Sandbox {
  let sandbox: Sandbox;
  keepTextToasts();
  beforeEach(() => {
    sandbox = createSandbox();
    setTransport(withNumbersAsText(sandbox.fetch));
    // The stand-in for WeChat reports payments with `fetch`, not with the app's API client.
    globalThis.fetch = sandbox.fetch as typeof fetch;
    globalThis.WebSocket = webSocketClass(sandbox.world) as unknown as typeof WebSocket;
    setBaseUrl(settings.environments.正式.api);
  });
  afterEach(() => {
    for (const [, store] of rootStore.all()) {
      store.resetVenue?.();
      store.resetUser?.();
    }
    resetPlatform();
    storage.forget();
    setClock();
    toastClose();
    clearTextToast();
  });
  return () => sandbox;
}

/** Signs a user in without the sign-in screen. */
export function signInAs(sandbox: Sandbox, userId = 1) {
  const user = sandbox.world.users.find(({ id }) => id === userId)!;
  setToken(sandbox.world.signIn(user));
  rootStore.user?.setInfo(publicUser(user) as any);
  return user;
}

/**
 * Sets which screens are open, the top one last, as if the app had navigated to them, for example after a tap
 * on a push message.
 */
export const showScreens = (...names: string[]) =>
  rootStore.nav.setRootState({ routes: names.map((name) => ({ key: name, name })) } as never);

/** Returns the text of the current toast, which stays open until the next one. */
export const currentToast = () => toasts.text?.text;

const tick = () => new Promise((resolve) => setTimeout(resolve, 1));

/**
 * Confirms all dialogs from now on, but declines those that ask whether to repeat a previous change. Returns
 * a function that returns how many were declined. Calls `onConfirm` before each confirmation. The test has to
 * restore the mocks.
 */
export function confirmDialogs(onConfirm = () => {}) {
  let declined = 0;
  jest.spyOn(rootStore.alert, 'confirm').mockImplementation(async ({ title } = {}) => {
    const isRepeat = String(title).startsWith('上一次');
    if (isRepeat) declined++;
    else onConfirm();
    return !isRepeat;
  });
  return () => declined;
}

/**
 * Resolves once nothing is in progress any more, however busy the machine is. Doesn't wait for replies that
 * the test holds back.
 */
export async function settled() {
  for (let idleTicks = 0; idleTicks < 8; idleTicks++) {
    await tick();
    if (isAnswering()) idleTicks = 0;
  }
}

/**
 * Waits until `check` returns a truthy value, for effects that come after a pause. Gives up after a few
 * seconds without an error, so the test still has to check the result.
 */
export async function waitUntil(check: () => unknown) {
  for (let tries = 0; tries < 2000 && !check(); tries++) await tick();
}
