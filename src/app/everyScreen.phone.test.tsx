import { format } from 'node:util';
import { act, screen } from '@testing-library/react-native';
import { rootStore } from 'kovan-state/rootStore';
import { type RouteName, routeRegistry } from 'kovan-state/routes';
import { clearText, toasts } from 'kovan-state/toast';
import { setClock } from 'kovan-util/clock';
import { openings } from '../../sandbox/openings';
import { hasLoaded, isEmpty, press, signIn, start, strayTexts, text } from '../../sandbox/phoneSteps';

/** Milliseconds after which a screen that still loads counts as one that always will. */
const patience = 8000;

/** Shows the house's own components, also those that say that they load. */
const kit = 'Kit';

/** What the console was told: the first line says what, the next ones where in the house. */
const errors: string[] = [];

function keepError(...said: unknown[]) {
  const stack = said.map((one) => (one as Error)?.stack).find(Boolean);
  const lines = (stack ?? format(...said)).split('\n').filter((line) => !line.includes('node_modules'));
  errors.push(lines.slice(0, 4).join('\n'));
}

/** Opens it over the home and leaves again. Answers what was wrong, or nothing where this person can't get there. */
async function faultsOf(name: RouteName) {
  const { nav, permission } = rootStore;
  // The app's timers go on while it is asked for.
  const params = await act(
    async () => permission.routeHasPermission(name) && (openings[name] ? await openings[name]() : {}),
  );
  if (!params) return undefined;
  await act(async () => nav.navigate(name, params));
  const isReady = await hasLoaded(patience);
  const isBare = isEmpty();
  const stray = strayTexts(screen.toJSON());
  const failed = screen.queryAllByText(/加载失败/).length
    ? '加载失败'
    : toasts.text?.kind === 'fail' && toasts.text.text;
  await act(async () => {
    clearText();
    nav[nav.containRouter('HomeTab') ? 'navigatePure' : 'reset']('HomeTab');
  });
  return [
    ...errors.splice(0),
    ...stray.map((one) => `a text outside of a text component: ${one}`),
    ...(isReady ? [] : ['it loads for ever']),
    ...(isBare ? ['it is empty'] : []),
    ...(failed ? [`it says ${failed}`] : []),
  ];
}

test.each([
  { person: 'a manager', mobile: '13800000001', venue: '飞羽智能羽毛球馆', least: 300 },
  { person: 'the manager of a WeChat venue', mobile: '13800000004', least: 270 },
  { person: 'staff', mobile: '13800000003', least: 200 },
])(
  'every screen opens to $person',
  async ({ person, mobile, venue, least }) => {
    setClock('2026-05-13 12:00');
    start();
    if (!rootStore.boot.agreed) await press(text('同意并继续'));
    if (person === 'staff') await press(text('子账号登录'));
    await signIn(mobile);
    if (venue) await press(text(venue));
    await act(() => rootStore.boot.loadStores('all'));
    jest.spyOn(console, 'error').mockImplementation(keepError);

    const found: string[] = [];
    let opened = 0;
    for (const name of Object.keys(routeRegistry()) as RouteName[]) {
      if (String(name) === kit) continue;
      const faults = await faultsOf(name).catch((cause) => [format(cause)]);
      if (faults) opened++;
      for (const fault of faults ?? []) found.push(`${name}: ${fault}`);
    }
    await act(() => rootStore.user.logout());
    expect(found).toEqual([]);
    // Else nobody got anywhere.
    expect(opened).toBeGreaterThan(least);
  },
  400_000,
);
