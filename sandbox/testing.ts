import { resetPlatform } from 'kovan-platform/testing';
import { rootStore } from 'kovan-state/rootStore';
import { clearText, toastClose, toasts } from 'kovan-state/toast';
import { setBaseUrl, setToken, setTransport } from 'kovan-util/api';
import { setClock } from 'kovan-util/clock';
import { settings } from 'kovan-util/settings';
import { storage } from 'kovan-util/storage';
import { createSandbox, isAnswering, type Sandbox } from '.';
import { publicUser } from './areas/accounts/signIn';
import { socketOf } from './messaging/socket';

const asText = (name: string, value: unknown) =>
  Number.isInteger(value) && name !== 'code' ? String(value) : value;

/** Whole numbers as texts, as servers may write them: whatever `inOrder` doesn't know for one is found by its tests. */
export const withTexts =
  (fetch: Sandbox['fetch']): Sandbox['fetch'] =>
  async (...request) => {
    const reply = await fetch(...request);
    if (!reply.headers.get('Content-Type')?.includes('json')) return reply;
    return new Response(JSON.stringify(JSON.parse(await reply.text(), asText)), reply);
  };

/**
 * In a test file: `const sandbox = useSandbox();`. Every test gets a world of its own, an empty device and the
 * real time; `sandbox().sent('bill/list')` is what reached the servers.
 */
export function useSandbox(): () => Sandbox {
  let sandbox: Sandbox;
  beforeEach(() => {
    sandbox = createSandbox();
    setTransport(withTexts(sandbox.fetch));
    // The stand-in for WeChat reports a payment past the REST client.
    globalThis.fetch = sandbox.fetch as typeof fetch;
    globalThis.WebSocket = socketOf(sandbox.world) as unknown as typeof WebSocket;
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
    clearText();
  });
  return () => sandbox;
}

/** Signs that person in without the sign-in screen. */
export function signedIn(sandbox: Sandbox, userId = 1) {
  const user = sandbox.world.users.find(({ id }) => id === userId)!;
  setToken(sandbox.world.signIn(user));
  rootStore.user?.setInfo(publicUser(user) as any);
  return user;
}

/** The screens that are open, the one on top last: a tapped message opens another, for example. */
export const showScreens = (...names: string[]) =>
  rootStore.nav.setRootState({ routes: names.map((name) => ({ key: name, name })) } as never);

/** What the user was told last. */
export const told = () => toasts.text?.text;

const turn = () => new Promise((resolve) => setTimeout(resolve, 1));

/**
 * From now on whatever is asked gets a yes, but for a second try after a lost answer. Answers how often that was
 * asked. `onYes` runs before each yes; the test restores the mocks.
 */
export function agreeing(onYes = () => {}) {
  let repeats = 0;
  jest.spyOn(rootStore.alert, 'confirm').mockImplementation(async ({ title } = {}) => {
    const isRepeat = String(title).startsWith('上一次');
    if (isRepeat) repeats++;
    else onYes();
    return !isRepeat;
  });
  return () => repeats;
}

/** Lets everything under way come to rest, however busy the machine is; what a test holds back stays held. */
export async function settled() {
  for (let quiet = 0; quiet < 8; quiet++) {
    await turn();
    if (isAnswering()) quiet = 0;
  }
}

/** For what follows after a pause of its own. */
export async function until(check: () => unknown) {
  for (let tries = 0; tries < 2000 && !check(); tries++) await turn();
}
