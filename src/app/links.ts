import type { LinkingOptions } from '@react-navigation/native';
import { rootStore } from 'kovan-state/rootStore';
import { hasRoute, routeRegistry } from 'kovan-state/routes';
import { quietly } from 'kovan-util/failure';
import { isOnHostOf, urlConstants } from 'kovan-util/urls';
import { atVenue, backAt, switched } from '@/stores/venue/switchVenue';

interface Link {
  route: string;
  params: Record<string, string>;
  /** The venue that was current there. */
  at?: string;
}

let pending: Link | undefined;

/** While one of these shows nobody has got to work with a venue yet, and a link waits. */
export const startScreens = ['BootIndex', 'Login', 'SwitchRole', 'ServiceUnavailablePage'];

/** No screen has shown yet, or the one that leads to the first. */
export const isStarting = () => (rootStore.nav.topRoute?.name ?? 'BootIndex') === 'BootIndex';

/** What a caller hands over by these names is a function; a link only has texts. */
const functions =
  /^(on|set|clear|update|refresh|render|go)([A-Z]|$)|[cC]allback$|^(actionLog(WithTime)?|doBack|reread)$/;

function read(path: string): Link | undefined {
  const [, route = '', query = ''] = /^(?:stadium|\/)\/*([^/?#]*)\/?(?:\?([^#]*))?/.exec(path) ?? [];
  if (!route) return undefined;
  // A link can't choose the permission that it is checked against.
  const { key: _, under, at, ...given } = Object.fromEntries(new URLSearchParams(query));
  if (under) return read(under);
  const params = Object.fromEntries(Object.entries(given).filter(([name]) => !functions.test(name)));
  if (route.startsWith('Web') && !isOnHostOf(params.url ?? '', Object.values(urlConstants))) return undefined;
  return { route, params, at };
}

function lacksSubject(route: string, params: Record<string, unknown>) {
  const { needs } = routeRegistry()[route] ?? {};
  return needs !== undefined && ![needs].flat().some((name) => params[name]);
}

/** Opens what a link or a typed address asked for, as soon as the start-up has found its screen. */
export async function openPendingLink() {
  const { boot, nav, user } = rootStore;
  if (!pending || isStarting()) return;
  // Most routes come with the stores.
  await quietly(boot.loadStores());
  // The manager may be choosing another venue than the link's.
  await switched();
  if (!pending) return;
  const { route, params, at } = pending;
  const entry = routeRegistry()[route];
  if (!entry?.public && (!user.isLogin() || startScreens.includes(nav.topRoute!.name))) return;
  pending = undefined;
  const { instead, step } = entry ?? {};
  const isClosed = step || lacksSubject(route, params);
  if (!hasRoute(route) || (isClosed && !instead)) return;
  // It would hide what the link opens.
  rootStore.video?.closeView();
  // What needs no sign-in belongs to no venue.
  const isThere = () => (at ? backAt(at) : atVenue(params.stadium_id ?? params.stadiumId));
  if (!entry?.public && !(await isThere())) return;
  const other = await instead?.();
  if (other) nav.navigate(other);
  else if (!isClosed) nav.navigate(route, params);
}

interface Opened {
  name: string;
  params?: Record<string, unknown>;
}

/** Whoever has several venues chooses one at every start, perhaps another than that of the screen. */
function withVenue({ name, params }: Opened): Opened {
  const { stadium } = rootStore;
  const isOfVenue = !routeRegistry()[name]?.public && stadium?.has_multi_stadium && stadium.info.id;
  return isOfVenue ? { name, params: { ...params, at: stadium.info.id } } : { name, params };
}

/** With its title and its subject as a query. Other parameters are functions, records and addresses with tokens. */
function addressOf({ name, params = {} }: Opened) {
  const { needs = [], address = [] } = routeRegistry()[name] ?? {};
  const names = ['title', 'at' in params ? ['at', 'stadiumId', 'stadium_id'] : [], needs, address].flat();
  const isKept = ([key, value]: [string, unknown]) =>
    names.includes(key) && ['string', 'number', 'boolean'].includes(typeof value);
  const kept = Object.entries(params).filter(isKept);
  const query = new URLSearchParams(kept.map(([key, value]) => [key, String(value)]));
  return `/${name}${kept.length ? `?${query}` : ''}`;
}

function opensAgain({ name, params = {} }: Opened) {
  const { step, unkept } = routeRegistry()[name] ?? {};
  return !(step || lacksSubject(name, params) || (unkept && params[unkept]));
}

/** Links and typed addresses go through the same check as a tap, so the navigator never opens them itself. */
export const linking: LinkingOptions<any> = {
  // The navigator knows no prefix that ends within a word, as in "kovan://stadiumBillDetail": `read` takes "stadium" off.
  prefixes: ['kovan://'],
  getStateFromPath(path) {
    const link = read(path);
    const { nav, stadium } = rootStore;
    // On a running app that is the browser's history: no way back leads to another venue, or to that of a former person.
    const isOver = link?.at && nav?.topRoute && link.at !== String(stadium?.info.id);
    if (link && !isOver) pending = link;
    // On a running app the link is opened at once; the state stays what it is.
    setTimeout(openPendingLink);
    return undefined;
  },
  getPathFromState(state) {
    const routes = state.routes.slice(0, (state.index ?? state.routes.length - 1) + 1) as Opened[];
    const first = routes.find(({ name }) => !startScreens.includes(name));
    const open = routes.map((route) => (route === first ? route : withVenue(route)));
    const top = open.at(-1);
    if (!top) return '/';
    // The first screen comes by itself.
    if (open.length === 1 || opensAgain(top)) return addressOf(top);
    // A reload leads to the screen from which it was opened.
    const below = open.slice(1, -1).reverse().find(opensAgain);
    if (!below && routeRegistry()[top.name]?.instead) return addressOf(top);
    return `/${top.name}?${new URLSearchParams({ under: below ? addressOf(below) : '/' })}`;
  },
};
