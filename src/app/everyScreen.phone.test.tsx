import { format } from 'node:util';
import { act, screen } from '@testing-library/react-native';
import { rootStore } from 'kovan-state/rootStore';
import { type RouteName, routeRegistry } from 'kovan-state/routes';
import { clearTextToast, toasts } from 'kovan-state/toast';
import { setClock } from 'kovan-util/clock';
import { screenParams } from '../../sandbox/openings';
import { hasLoaded, isEmpty, press, signIn, start, strayTexts, text } from '../../sandbox/phoneSteps';

/** How long a screen may load, in milliseconds, before the test counts it as loading forever. */
const loadTimeout = 8000;

/**
 * The development page with all shared components. It is skipped, as some of them always show that they are
 * loading.
 */
const componentPage = 'Kit';

/** Errors from the console: the message, then where in the app's own code it happened. */
const errors: string[] = [];

function recordError(...args: unknown[]) {
  const stack = args.map((one) => (one as Error)?.stack).find(Boolean);
  const lines = (stack ?? format(...args)).split('\n').filter((line) => !line.includes('node_modules'));
  errors.push(lines.slice(0, 4).join('\n'));
}

/**
 * Opens the screen on top of the home screen and closes it again. Resolves to a list of what was wrong, or to
 * `undefined` if the signed-in user isn't allowed to open the screen.
 */
async function findFaults(name: RouteName) {
  const { nav, permission } = rootStore;
  // Use `act`, since the app's timers keep running while the params load.
  const params = await act(
    async () => permission.routeHasPermission(name) && (screenParams[name] ? await screenParams[name]() : {}),
  );
  if (!params) return undefined;
  await act(async () => nav.navigate(name, params));
  const isReady = await hasLoaded(loadTimeout);
  const wasEmpty = isEmpty();
  const stray = strayTexts(screen.toJSON());
  const failureText = screen.queryAllByText(/加载失败/).length
    ? '加载失败'
    : toasts.text?.kind === 'fail' && toasts.text.text;
  await act(async () => {
    clearTextToast();
    nav[nav.containRouter('HomeTab') ? 'navigatePure' : 'reset']('HomeTab');
  });
  return [
    ...errors.splice(0),
    ...stray.map((one) => `a text outside of a text component: ${one}`),
    ...(isReady ? [] : ['it loads for ever']),
    ...(wasEmpty ? ['it is empty'] : []),
    ...(failureText ? [`it says ${failureText}`] : []),
  ];
}

test.each([
  { person: 'a manager', mobile: '13800000001', venue: '飞羽智能羽毛球馆', least: 300 },
  { person: 'the manager of a WeChat venue', mobile: '13800000004', least: 270 },
  { person: 'staff', mobile: '13800000003', least: 200 },
])(
  'every screen opens for $person',
  async ({ person, mobile, venue, least }) => {
    setClock('2026-05-13 12:00');
    start();
    if (!rootStore.boot.agreed) await press(text('同意并继续'));
    if (person === 'staff') await press(text('子账号登录'));
    await signIn(mobile);
    if (venue) await press(text(venue));
    await act(() => rootStore.boot.loadStores('all'));
    jest.spyOn(console, 'error').mockImplementation(recordError);

    const allFaults: string[] = [];
    let openedCount = 0;
    for (const name of Object.keys(routeRegistry()) as RouteName[]) {
      if (String(name) === componentPage) continue;
      const faults = await findFaults(name).catch((cause) => [format(cause)]);
      if (faults) openedCount++;
      for (const fault of faults ?? []) allFaults.push(`${name}: ${fault}`);
    }
    await act(() => rootStore.user.logout());
    expect(allFaults).toEqual([]);
    // Otherwise the test would also pass if no screen could be opened.
    expect(openedCount).toBeGreaterThan(least);
  },
  400_000,
);
