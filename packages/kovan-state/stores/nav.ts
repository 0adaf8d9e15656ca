import { CommonActions, StackActions } from '@react-navigation/routers';
import { computed, observableRef } from 'mobx';
import { Base } from '../Base';
import { type NavigationState, type Navigator, rootState, topRootRoute } from '../navigator';
import { hasRoute, type ParamsOf, type RouteArgs, type RouteName, routeRegistry } from '../routes';

declare module '../rootStore' {
  interface Stores {
    nav: NavStore;
  }
}

/**
 * Toast text for a screen that this version of the app doesn't have. The servers may send the name of a newer
 * one.
 */
export const unknownRouteText = '当前版本没有该功能，请更新应用';

type Route = NavigationState['routes'][number];

export interface RootChange {
  hasChanged: boolean;
  topRoute: Route | undefined;
  secondRoute: Route | undefined;
  prevRoute: Route | undefined;
}

/** The navigation state, and all ways to navigate. */
export class NavStore extends Base {
  @observableRef accessor state: NavigationState | undefined;
  @observableRef accessor topRoute: Route | undefined;
  @observableRef accessor secondRoute: Route | undefined;
  /** The route that was on top before `topRoute`. */
  @observableRef accessor prevRoute: Route | undefined;
  /**
   * Where the user came from. If this is "DemoAccount", `leaveIntro` opens the dialog about the demo venue
   * again. Nothing in this repository reads any other value.
   */
  fromPage = '';
  /** Passed to the dialog about the demo venue when `leaveIntro` opens it again. */
  callback: (() => unknown) | undefined;
  #latestRequestId = 0;

  @computed get isSingleStack(): boolean {
    return this.state?.routes.length === 1;
  }

  @computed get getTopStack(): Route | undefined {
    return this.state?.routes.at(-1);
  }

  /** Whether the home screen's side drawer is open. */
  @computed get isDrawerOpen(): boolean {
    const inner = this.getTopStack?.state;
    return inner?.type === 'drawer' && (inner.history ?? []).some((entry: any) => entry.type === 'drawer');
  }

  /**
   * Returns whether the user may open a route by a tap, a link or a URL. Shows a toast if staff lack the
   * permission. Resets the stack to the sign-in screen if the user is signed out and the route isn't public.
   */
  canEnter(route: RouteName, params?: object): boolean {
    const { user, permission } = this.rootStore;
    if (!routeRegistry()[route]?.public && !user?.isLogin()) {
      this.reset('Login');
      return false;
    }
    return permission?.routeHasPermissionWithToast(route, params) ?? true;
  }

  /**
   * Calls `open` if the user may enter the route. If staff permissions are still loading, waits for them.
   * Before refusing a route, loads them again, because the permission may have just been granted. Doesn't
   * call `open` if the user leaves the screen in the meantime, or if `guard` is called again.
   */
  guard(route: RouteName, params: object | undefined, open: () => void) {
    const { permission } = this.rootStore;
    const requestId = ++this.#latestRequestId;
    const from = this.topRoute?.key;
    const enter = () => this.canEnter(route, params) && open();
    permission?.retry();
    if (!permission?.isUndecided(route, params)) enter();
    else
      permission
        .whenDecided()
        .then(() => requestId === this.#latestRequestId && from === this.topRoute?.key && enter());
  }

  /** Returns whether the route exists. Shows a toast if it doesn't. */
  exists(route: RouteName): boolean {
    const known = hasRoute(route);
    if (!known) this.toast(unknownRouteText);
    return known;
  }

  /**
   * Opens the route. If a screen with this route is already in the stack, returns to it, closes the screens
   * above it and replaces its parameters.
   */
  navigate<Name extends RouteName>(route: Name, ...given: RouteArgs<Name>): void;
  /** `child` is the tab to open on the route's screen. */
  navigate<Name extends RouteName>(route: Name, params: ParamsOf<Name>, child?: string): void;
  navigate(route: RouteName, params: object = {}, child?: string) {
    this.guard(route, params, () => this.navigatePure(route, params, child));
  }

  navigatePure<Name extends RouteName>(route: Name, ...given: RouteArgs<Name>): void;
  navigatePure<Name extends RouteName>(route: Name, params: ParamsOf<Name>, child?: string): void;
  navigatePure(route: RouteName, params: object = {}, child?: string) {
    if (!this.exists(route)) return;
    const inner = child && childRoutes[route]?.includes(child) ? { screen: child, params } : params;
    this.#dispatch(CommonActions.navigate(route, inner, { pop: true }));
  }

  /**
   * Opens the route on top of the stack. Never goes back to a screen with the same route lower in the stack,
   * which may show someone else's data. If the top screen already has this route, only replaces its
   * parameters.
   */
  open<Name extends RouteName>(route: Name, ...given: RouteArgs<Name>): void;
  open(route: RouteName, params: object = {}) {
    this.guard(
      route,
      params,
      () => this.exists(route) && this.#dispatch(CommonActions.navigate(route, params)),
    );
  }

  push<Name extends RouteName>(route: Name, ...given: RouteArgs<Name>): void;
  push(route: RouteName, params: object = {}) {
    if (this.exists(route)) this.#dispatch(StackActions.push(route, params));
  }

  replace<Name extends RouteName>(route: Name, ...given: RouteArgs<Name>): void;
  replace(route: RouteName, params: object = {}) {
    if (this.exists(route)) this.#dispatch(StackActions.replace(route, params));
  }

  replacePure<Name extends RouteName>(route: Name, ...given: RouteArgs<Name>) {
    this.replace(route, ...given);
  }

  reset<Name extends RouteName>(route: Name, ...given: RouteArgs<Name>): void;
  reset(route: RouteName, params: object = {}) {
    if (this.exists(route))
      this.#dispatch(CommonActions.reset({ index: 0, routes: [{ name: route, params }] }));
  }

  /**
   * Removes all screens below the top one, so that the user can't go back to them. In the same step, opens
   * the screens `next` above it.
   */
  removeScreensBelow(...next: { name: RouteName; params: object }[]) {
    const top = topRootRoute();
    if (top) this.#dispatch(CommonActions.reset({ index: next.length, routes: [top, ...next] }));
  }

  /**
   * Closes the top screen. With `route`, closes the topmost screen of that name and everything above it.
   * Screens of that name further down stay open, because they show something else.
   */
  goBack(route?: RouteName) {
    const routes = rootState()?.routes ?? [];
    const index = route ? routes.findLastIndex(({ name }) => name === route) : routes.length - 1;
    if (index > 0) this.pop(routes.length - index);
  }

  pop(count = 1) {
    this.#dispatch(StackActions.pop(count));
  }

  setFromPage(name: string) {
    this.fromPage = name;
  }

  containRouter(name: RouteName): boolean {
    return Boolean(this.state?.routes.some((route) => route.name === name));
  }

  isTopRouter(name: RouteName): boolean {
    return this.getTopStack?.name === name;
  }

  setRootState(state: NavigationState, callback?: (change: RootChange) => void) {
    const [top, second] = [state.routes.at(-1), state.routes.at(-2)];
    const hasChanged = top?.name !== this.topRoute?.name;
    if (hasChanged) this.prevRoute = this.topRoute;
    this.state = state;
    this.topRoute = top;
    this.secondRoute = second;
    callback?.({ hasChanged, topRoute: top, secondRoute: second, prevRoute: this.prevRoute });
  }

  /** Does nothing, because `navigate` checks the permission. Kept for code outside this repository. */
  goWithPermission() {}

  /** Dispatches to the root stack, even if the current screen belongs to a navigator inside it. */
  #dispatch(action: object) {
    const root = rootState() as (NavigationState & { key?: string }) | undefined;
    if (root) globalThis.__navigator?.dispatch({ ...action, target: root.key });
  }
}

/** Maps a route to the names of the screens inside it, such as its tabs. */
const childRoutes: Record<string, string[]> = { HomeTab: ['Home', 'HomeAI', 'StadiumManager'] };

const guarded = new WeakMap<object, Navigator>();

/**
 * Wraps a screen's navigator so that its `navigate` checks permissions. Stores the wrapper in `nav` and
 * returns it. Unlike the store's own `navigate`, that of the wrapper never goes back to a screen lower in the
 * stack. Each navigator has only one wrapper.
 */
export function setNav(navigation: Navigator, nav: NavStore): Navigator {
  let wrapped = guarded.get(navigation);
  if (!wrapped) {
    wrapped = {
      ...navigation,
      navigate(route: RouteName, params?: object) {
        nav.guard(route, params, () => nav.exists(route) && navigation.navigate(route, params));
      },
    };
    guarded.set(navigation, wrapped);
    guarded.set(wrapped, wrapped);
  }
  nav.setNavigation(wrapped);
  return wrapped;
}
