import { Contained } from 'kovan-component/Contained';
import { type Fetch, lazy } from 'kovan-state/lazy';
import { rootStore } from 'kovan-state/rootStore';
import type { Nothing, RouteEntry } from 'kovan-state/routes';
import { styles } from 'kovan-style/style';
import type { ComponentType } from 'react';
import { createNavigation, type HeaderOptions } from './header';
import { ScreenOnItsWay } from './ScreenOnItsWay';

/** Of a module with the view as its default. The compiler may not look into it: screens know the routes. */
export type Load = () => Promise<object>;

export interface PageOptions extends Omit<RouteEntry, 'screen' | 'takes'> {
  header?: HeaderOptions;
  /** Its ground is light, also while its bundle is still loading. */
  light?: boolean;
}

/** As `page`, for a screen that is there already. */
export const screen = <Params extends object = Nothing>(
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
  // A key that nothing checked would leave the screen open to everybody.
  guard: options.key !== undefined,
  ...options,
});

/**
 * One line of a route map; the screen is a bundle of its own. With `null` for its title it has no header.
 *
 *     HelpList: page(() => import('./HelpListPage'), '使用说明', { guard: true }),
 */
export const page = <Params extends object = Nothing>(
  load: Load,
  title: string | null,
  options?: PageOptions,
): RouteEntry<Params> => screen(lazy(load as Fetch, ScreenOnItsWay), title, options);

/**
 * Something of a screen's own in its header. Like the screen, it is loaded when needed and has all stores. When
 * it fails, the header does without it.
 */
export function headerPart(load: Load) {
  const Part = lazy(() => rootStore.boot.loadStores('all').then(load as Fetch));
  return (props: Record<string, unknown>) => (
    <Contained>
      <Part {...props} />
    </Contained>
  );
}
