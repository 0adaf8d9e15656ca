import type { ParamsOf, RouteArgs, RouteName } from './routes';

/** The part of a screen's navigator that the app uses. */
export interface Navigator {
  /**
   * Opens the route like `open` of the `nav` store. Unlike that store's `navigate`, it never returns to a
   * screen lower in the stack.
   */
  navigate<Name extends RouteName>(route: Name, ...given: RouteArgs<Name>): void;
  push?<Name extends RouteName>(route: Name, ...given: RouteArgs<Name>): void;
  replace?<Name extends RouteName>(route: Name, ...given: RouteArgs<Name>): void;
  goBack(): void;
  isFocused(): boolean;
  /** Returns a function that removes the listener. */
  addListener(event: string, listener: (event: any) => unknown): () => void;
  setOptions(options: object): void;
  setParams(params: object): void;
  getState(): { key: string; routes: { key: string; name: string }[] };
  dispatch(action: object): void;
  /** `jumpTo`, `openDrawer` and `closeDrawer` exist only on the home screen's tabs and drawer. */
  jumpTo?(tab: string): void;
  openDrawer?(): void;
  closeDrawer?(): void;
}

/**
 * Props of a screen. The name of its route determines the type of its parameters. All of them are optional,
 * because a link may open the screen without them.
 *
 *     export default function CoursePage(screen: ScreenProps<'CoursePage'>) {
 */
export interface ScreenProps<RouteOrParams extends RouteName | object = object> {
  navigation: Navigator;
  route: {
    key?: string;
    name?: string;
    params?: Partial<RouteOrParams extends RouteName ? ParamsOf<RouteOrParams> : RouteOrParams>;
  };
}

/** The part of a navigator's state that the app reads. */
export interface NavigationState {
  index?: number;
  type?: string;
  routes: { name: string; key?: string; params?: object; state?: NavigationState }[];
  history?: unknown[];
}

declare global {
  /** The navigator of the root stack's first screen. */
  var __navigation: Navigator | undefined;
  /** The root navigation container. Use it to read and change the state of the root stack. */
  var __navigator: RootNavigator | undefined;
}

export interface RootNavigator {
  isReady(): boolean;
  getRootState(): NavigationState | undefined;
  dispatch(action: object): void;
}

export const rootState = () =>
  globalThis.__navigator?.isReady() ? globalThis.__navigator.getRootState() : undefined;

/** Returns the top route of the root stack, even before its screen has rendered. */
export const topRootRoute = () => rootState()?.routes.at(-1);
