import { type NavigationContainerRef, StackActions } from '@react-navigation/native';
import type { ReactElement } from 'react';

/** Transitions for opening a page. */
export const sceneConfig = {
  FloatFromBottom: 'FloatFromBottom',
  PushFromRight: 'PushFromRight',
  Replace: 'Replace',
  Suspension: 'Suspension',
} as const;

export interface PageRoute {
  view: ReactElement<any>;
  scene?: keyof typeof sceneConfig;
  /** Name of the page's component. */
  screenName?: string;
}

type Container = NavigationContainerRef<{ page: PageRoute }>;

let container: Container | null = null;

/** Controls the mounted `PageStack`. Does nothing if there is none. */
export const pages = {
  setContainer(next: Container | null) {
    container = next;
  },
  get top() {
    return container?.getCurrentRoute()?.params as PageRoute | undefined;
  },
  open: (action: 'push' | 'replace', route: PageRoute) =>
    container?.dispatch(StackActions[action]('page', route)),
  pop: () => pages.popN(1),
  popN: (count: number) => container?.dispatch(StackActions.pop(count)),
  popToTop: () => container?.dispatch(StackActions.popToTop()),
};
