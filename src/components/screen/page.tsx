import { ErrorBoundary } from 'kovan-component/ErrorBoundary';
import { lazy, type ScreenImport } from 'kovan-state/lazy';
import { rootStore } from 'kovan-state/rootStore';
import type { NoParams, RouteEntry } from 'kovan-state/routes';
import { styles } from 'kovan-style/style';
import type { ComponentType } from 'react';
import { createNavigation, type HeaderOptions } from './header';
import { ScreenPlaceholder } from './ScreenPlaceholder';

/**
 * Imports a module whose default export is the component to show. Typed only as `object`: screens use the
 * types of the routes, so a precise type would be circular.
 */
export type ModuleLoader = () => Promise<object>;

export interface PageOptions extends Omit<RouteEntry, 'screen' | 'takes'> {
  header?: HeaderOptions;
  /** Gives the screen a light background, even while its bundle is loading. */
  light?: boolean;
}

/** Like `page`, for a component that is already loaded. */
export const screen = <Params extends object = NoParams>(
  view: ComponentType<any>,
  title: string | null,
  { header, light, ...options }: PageOptions = {},
): RouteEntry<Params> => ({
  screen: view,
  navigationOptions: createNavigation({
    ...(title === null ? { header: null } : { title }),
    ...(light && { cardStyle: [styles.flex, styles.bgBack] }),
    ...header,
  }),
  label: title ?? undefined,
  // By default, check the permission `key` if there is one: without `guard`, everyone could open the screen.
  guard: options.key !== undefined,
  ...options,
});

/**
 * Returns a route map entry for a screen that gets its own bundle. A `title` of `null` hides the header.
 *
 *     HelpList: page(() => import('./HelpListPage'), '使用说明'),
 */
export const page = <Params extends object = NoParams>(
  load: ModuleLoader,
  title: string | null,
  options?: PageOptions,
): RouteEntry<Params> => screen(lazy(load as ScreenImport, ScreenPlaceholder), title, options);

/**
 * Returns a component for a screen's header. Like the screen, it is loaded on demand, once all stores are
 * ready. If loading fails, the header is shown without it.
 */
export function headerPart(load: ModuleLoader) {
  const Part = lazy(() => rootStore.boot.loadStores('all').then(load as ScreenImport));
  return (props: Record<string, unknown>) => (
    <ErrorBoundary>
      <Part {...props} />
    </ErrorBoundary>
  );
}
