import type { RouteName } from './routes';

/** What the app uses of a screen's navigator. */
export interface Navigator {
  navigate(route: RouteName, params?: object): void;
  push?(route: RouteName, params?: object): void;
  replace?(route: RouteName, params?: object): void;
  goBack(): void;
  [more: string]: any;
}

/** What every screen is given. A link may open it without any of its parameters. */
export interface ScreenProps<Params extends object = object> {
  navigation: Navigator;
  route: { key?: string; name?: string; params?: Partial<Params> };
}

/** The state of a navigator, as far as it is read. */
export interface NavigationState {
  index?: number;
  type?: string;
  routes: { name: string; key?: string; params?: object; state?: NavigationState }[];
  history?: unknown[];
}

declare global {
  /** The navigator of the root stack's first screen. */
  var __navigation: Navigator | undefined;
  /** The root container: root state is read and changed through it. */
  var __navigator: RootNavigator | undefined;
}

export interface RootNavigator {
  isReady(): boolean;
  getRootState(): NavigationState | undefined;
  dispatch(action: object): void;
}

export const rootState = () =>
  globalThis.__navigator?.isReady() ? globalThis.__navigator.getRootState() : undefined;

/** Known as soon as somebody has led there: it may not be drawn yet. */
export const frontScreen = () => rootState()?.routes.at(-1);
