import type { LinkingOptions } from '@react-navigation/native';
import { rootStore } from 'kovan-state/rootStore';
import { hasRoute, routeRegistry } from 'kovan-state/routes';
import { ignoreFailure } from 'kovan-util/failure';
import { isOnHostOf, urlConstants } from 'kovan-util/urls';
import { confirmCloseAll, restoreVenue, switchToVenue, waitForSwitch } from '@/stores/venue/switchVenue';

interface Link {
  route: string;
  params: Record<string, string>;
  /** Id of the venue that was current when the link was created. */
  at?: string;
}

let pending: Link | undefined;

/**
 * Screens that are shown before the manager has entered a venue. Links open only after these screens have
 * closed.
 */
export const startScreens = ['BootIndex', 'Login', 'SwitchRole', 'ServiceUnavailablePage'];

/** Whether the app is still starting: no screen is shown yet, or only `BootIndex`. */
export const isStarting = () => (rootStore.nav.topRoute?.name ?? 'BootIndex') === 'BootIndex';

/**
 * Matches the names of parameters that are functions. These are dropped from links, which can only contain
 * text.
 */
const callbackParams =
  /^(on|set|clear|update|refresh|render|go)([A-Z]|$)|[cC]allback$|^(actionLog(WithTime)?|doBack|reloadRow)$/;

/**
 * Whether a link may open this web page. The page shows inside the app, without its URL, so it has to be the
 * platform's own. The host of pictures doesn't count, because it also serves what players upload.
 */
const isPlatformPage = (url = '') =>
  isOnHostOf(url, [urlConstants.HOMEPAGE, urlConstants.KOVAN, urlConstants.DOWNLOAD]);

function read(path: string): Link | undefined {
  const [, route = '', query = ''] = /^(?:stadium|\/)\/*([^/?#]*)\/?(?:\?([^#]*))?/.exec(path) ?? [];
  if (!route) return undefined;
  // Drop `key`: it overrides the permission that the route requires, which a link must not be able to do.
  const { key: _, under, at, ...given } = Object.fromEntries(new URLSearchParams(query));
  if (under) return read(under);
  const params = Object.fromEntries(Object.entries(given).filter(([name]) => !callbackParams.test(name)));
  if (route.startsWith('Web') && !isPlatformPage(params.url)) return undefined;
  return { route, params, at };
}

function lacksRequiredParam(route: string, params: Record<string, unknown>) {
  const { needs } = routeRegistry()[route] ?? {};
  return needs !== undefined && ![needs].flat().some((name) => params[name]);
}

/**
 * Opens the pending link or typed URL, once the app has started. Unless the route is public, the user must
 * also have signed in and left the start screens.
 */
export async function openPendingLink() {
  const { boot, nav, user } = rootStore;
  if (!pending || isStarting()) return;
  // Load the stores first, because most routes are registered together with them.
  await ignoreFailure(boot.loadStores());
  // Wait for a venue switch in progress: the manager may be choosing a venue other than the link's.
  await waitForSwitch();
  if (!pending) return;
  const { route, params, at } = pending;
  const entry = routeRegistry()[route];
  if (!entry?.public && (!user.isLogin() || startScreens.includes(nav.topRoute!.name))) return;
  pending = undefined;
  const { instead, step } = entry ?? {};
  const isClosed = step || lacksRequiredParam(route, params);
  if (!hasRoute(route) || (isClosed && !instead)) return;
  // Close the camera view, which would cover the screen that the link opens.
  rootStore.video?.closeView();
  // Switches to the link's venue. Public routes skip this, because they belong to no venue.
  const enterVenue = () => (at ? restoreVenue(at) : switchToVenue(params.stadium_id ?? params.stadiumId));
  if (!entry?.public && !(await enterVenue())) return;
  const other = await instead?.();
  if (isClosed && !other) return;
  // If the screen is already open, `navigate` returns to it and closes those above, which may be forms.
  const target = other ?? route;
  const closesScreens = nav.containRouter(target) && !nav.isTopRouter(target);
  if (closesScreens && !(await confirmCloseAll('打开链接？'))) return;
  if (other) nav.navigate(other);
  else nav.navigate(route, params);
}

interface OpenRoute {
  name: string;
  params?: Record<string, unknown>;
}

/**
 * Adds the current venue's id to a route if the manager has several venues. They choose one at every start,
 * so the URL has to say which venue the screen belongs to. The URL of a record always does, because it may be
 * sent to a colleague with several venues.
 */
function withVenue({ name, params }: OpenRoute): OpenRoute {
  const { stadium } = rootStore;
  const { public: isPublic, needs } = routeRegistry()[name] ?? {};
  const needsVenue = !isPublic && (needs || stadium?.has_multi_stadium) && stadium?.info.id;
  return needsVenue ? { name, params: { ...params, at: stadium.info.id } } : { name, params };
}

/**
 * Returns a route's URL path. The query contains only the parameters that are needed to open the screen
 * again, never functions, records or URLs with tokens.
 */
function pathOf({ name, params = {} }: OpenRoute) {
  const { needs = [], address = [] } = routeRegistry()[name] ?? {};
  const names = ['title', 'at' in params ? ['at', 'stadiumId', 'stadium_id'] : [], needs, address].flat();
  const isKept = ([key, value]: [string, unknown]) =>
    names.includes(key) && ['string', 'number', 'boolean'].includes(typeof value);
  const kept = Object.entries(params).filter(isKept);
  const query = new URLSearchParams(kept.map(([key, value]) => [key, String(value)]));
  return `/${name}${kept.length ? `?${query}` : ''}`;
}

function canReopen({ name, params = {} }: OpenRoute) {
  const { step, unkept } = routeRegistry()[name] ?? {};
  return !(step || lacksRequiredParam(name, params) || (unkept && params[unkept]));
}

/**
 * Connects links and typed URLs to the navigator. The navigator never opens them itself: `openPendingLink`
 * does, so that they pass the same permission check as a tap.
 */
export const linking: LinkingOptions<any> = {
  // Links look like "kovan://stadiumBillDetail", but the navigator can't match a prefix that ends mid-word,
  // so `read` strips the "stadium".
  prefixes: ['kovan://'],
  getStateFromPath(path) {
    const link = read(path);
    const { nav, stadium } = rootStore;
    // Ignore a link to another venue while the app is running: it comes from the browser's history, which
    // must not lead back to another venue or to a previous user's.
    const isForOtherVenue = link?.at && nav?.topRoute && link.at !== String(stadium?.info.id);
    if (link && !isForOtherVenue) pending = link;
    // In a running app this opens the link at once. Returning `undefined` keeps the navigation state.
    setTimeout(openPendingLink);
    return undefined;
  },
  getPathFromState(state) {
    const routes = state.routes.slice(0, (state.index ?? state.routes.length - 1) + 1) as OpenRoute[];
    const first = routes.find(({ name }) => !startScreens.includes(name));
    const open = routes.map((route) => (route === first ? route : withVenue(route)));
    const top = open.at(-1);
    if (!top) return '/';
    // The first screen needs no check, as it opens by itself after a reload.
    if (open.length === 1 || canReopen(top)) return pathOf(top);
    // This screen can't be reopened by its URL. After a reload, the app therefore opens the nearest screen
    // below it that can be.
    const below = open.slice(1, -1).reverse().find(canReopen);
    if (!below && routeRegistry()[top.name]?.instead) return pathOf(top);
    return `/${top.name}?${new URLSearchParams({ under: below ? pathOf(below) : '/' })}`;
  },
};
