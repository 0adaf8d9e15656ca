/** What the app uses of a screen's navigator. */
export interface Navigator {
  navigate(route: string, params?: object): void;
  push?(route: string, params?: object): void;
  replace?(route: string, params?: object): void;
  goBack(): void;
  [more: string]: any;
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
