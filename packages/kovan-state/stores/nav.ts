import { CommonActions, StackActions } from '@react-navigation/routers';
import { computed, observableRef } from 'mobx';
import { Base } from '../Base';
import { frontScreen, type NavigationState, type Navigator, rootState } from '../navigator';
import { type Given, hasRoute, type ParamsOf, type RouteName, routeRegistry } from '../routes';

declare module '../rootStore' {
  interface Stores {
    nav: NavStore;
  }
}

/** The servers may know screens that this version of the app doesn't have. */
export const unknownText = '当前版本没有该功能，请更新应用';

type Route = NavigationState['routes'][number];

export interface RootChange {
  hasChanged: boolean;
  topRoute: Route | undefined;
  secondRoute: Route | undefined;
  prevRoute: Route | undefined;
}

/** Where the app is, and every way to somewhere else. */
export class NavStore extends Base {
  @observableRef accessor state: NavigationState | undefined;
  @observableRef accessor topRoute: Route | undefined;
  @observableRef accessor secondRoute: Route | undefined;
  /** The top route before the last change. */
  @observableRef accessor prevRoute: Route | undefined;
  /** The page that a flow came from. */
  fromPage = '';
  /** What that flow goes on with when it comes back. */
  callback: (() => unknown) | undefined;
  #turn = 0;

  @computed get isSingleStack(): boolean {
    return this.state?.routes.length === 1;
  }

  @computed get getTopStack(): Route | undefined {
    return this.state?.routes.at(-1);
  }

  /** The side drawer of the home screens is drawn over them. */
  @computed get isDrawerOpen(): boolean {
    const inner = this.getTopStack?.state;
    return inner?.type === 'drawer' && (inner.history ?? []).some((entry: any) => entry.type === 'drawer');
  }

  /**
   * Whether a person may open that route by a tap, a link or an address. Signed out, only the sign-in and
   * what belongs to it opens; everything else leads there.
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
   * Runs `open` when the person may enter. Staff whose permissions are still on their way, or read again before a
   * refusal, wait for them; of several taps meanwhile the last one counts, and none when they have gone elsewhere.
   */
  guard(route: RouteName, params: object | undefined, open: () => void) {
    const { permission } = this.rootStore;
    const turn = ++this.#turn;
    const from = this.topRoute?.key;
    const enter = () => this.canEnter(route, params) && open();
    permission?.retry();
    if (!permission?.isUndecided(route, params)) enter();
    else permission.whenDecided().then(() => turn === this.#turn && from === this.topRoute?.key && enter());
  }

  exists(route: RouteName): boolean {
    const known = hasRoute(route);
    if (!known) this.toast(unknownText);
    return known;
  }

  /** Opens the route, or returns to it when it lies lower in the stack. */
  navigate<Name extends RouteName>(route: Name, ...given: Given<Name>): void;
  /** `child` is a tab of that screen. */
  navigate<Name extends RouteName>(route: Name, params: ParamsOf<Name>, child?: string): void;
  navigate(route: RouteName, params: object = {}, child?: string) {
    this.guard(route, params, () => this.navigatePure(route, params, child));
  }

  navigatePure<Name extends RouteName>(route: Name, ...given: Given<Name>): void;
  navigatePure<Name extends RouteName>(route: Name, params: ParamsOf<Name>, child?: string): void;
  navigatePure(route: RouteName, params: object = {}, child?: string) {
    if (!this.exists(route)) return;
    const inner = child && childRoutes[route]?.includes(child) ? { screen: child, params } : params;
    this.#dispatch(CommonActions.navigate(route, inner, { pop: true }));
  }

  /** Opens the route and never goes back: what lies lower in the stack may be about somebody else. */
  open<Name extends RouteName>(route: Name, ...given: Given<Name>): void;
  open(route: RouteName, params: object = {}) {
    this.guard(
      route,
      params,
      () => this.exists(route) && this.#dispatch(CommonActions.navigate(route, params)),
    );
  }

  push<Name extends RouteName>(route: Name, ...given: Given<Name>): void;
  push(route: RouteName, params: object = {}) {
    if (this.exists(route)) this.#dispatch(StackActions.push(route, params));
  }

  replace<Name extends RouteName>(route: Name, ...given: Given<Name>): void;
  replace(route: RouteName, params: object = {}) {
    if (this.exists(route)) this.#dispatch(StackActions.replace(route, params));
  }

  replacePure<Name extends RouteName>(route: Name, ...given: Given<Name>) {
    this.replace(route, ...given);
  }

  reset<Name extends RouteName>(route: Name, ...given: Given<Name>): void;
  reset(route: RouteName, params: object = {}) {
    if (this.exists(route))
      this.#dispatch(CommonActions.reset({ index: 0, routes: [{ name: route, params }] }));
  }

  /** Nothing lies under the top screen any more: no way leads back there. Another screen may open over it at once. */
  forgetBelow(...next: { name: RouteName; params: object }[]) {
    const top = frontScreen();
    if (top) this.#dispatch(CommonActions.reset({ index: next.length, routes: [top, ...next] }));
  }

  /** With a name: closes the last screen of that name and all above it. An earlier one is about something else. */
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

  /** Kept for callers; the check is part of `navigate`. */
  goWithPermission() {}

  /** Always the root stack's business, whichever navigator was handed over last. */
  #dispatch(action: object) {
    const root = rootState() as (NavigationState & { key?: string }) | undefined;
    if (root) globalThis.__navigator?.dispatch({ ...action, target: root.key });
  }
}

/** Screens that hold others. */
const childRoutes: Record<string, string[]> = { HomeTab: ['Home', 'HomeAI', 'StadiumManager'] };

const guarded = new WeakMap<object, Navigator>();

/** A screen's navigator whose `navigate` passes the entry check; always the same one for the same navigator. */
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
