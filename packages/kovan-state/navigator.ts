import type { Given, ParamsOf, RouteName } from './routes';

/** What the app uses of a screen's navigator. */
export interface Navigator {
  navigate<Name extends RouteName>(route: Name, ...given: Given<Name>): void;
  push?<Name extends RouteName>(route: Name, ...given: Given<Name>): void;
  replace?<Name extends RouteName>(route: Name, ...given: Given<Name>): void;
  goBack(): void;
  isFocused(): boolean;
  /** Answers a function that ends it. */
  addListener(event: string, listener: (event: any) => unknown): () => void;
  setOptions(options: object): void;
  setParams(params: object): void;
  getState(): { key: string; routes: { key: string; name: string }[] };
  dispatch(action: object): void;
  /** Of the home's tabs and drawer. */
  jumpTo?(tab: string): void;
  openDrawer?(): void;
  closeDrawer?(): void;
}

/**
 * What a screen is given: its route's name says which parameters. A link may open it without any of them.
 *
 *     export default function CoursePage(screen: ScreenProps<'CoursePage'>) {
 */
export interface ScreenProps<Takes extends RouteName | object = object> {
  navigation: Navigator;
  route: {
    key?: string;
    name?: string;
    params?: Partial<Takes extends RouteName ? ParamsOf<Takes> : Takes>;
  };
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
