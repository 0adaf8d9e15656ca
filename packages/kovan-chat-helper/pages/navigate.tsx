import type { ComponentType } from 'react';
import { type PageRoute, pages } from './container';
import { NavigatorPage, type NavigatorPageProps } from './NavigatorPage';

type NavigatorStyle = Partial<NavigatorPageProps> & Pick<PageRoute, 'scene'>;

/**
 * A page's component. `navigatorStyle` sets its transition and its navigation bar, and may depend on the
 * params that the page is opened with.
 */
type Page<Props> = ComponentType<Props> & {
  navigatorStyle?: NavigatorStyle | ((params: Props) => NavigatorStyle);
};

function routeOf<Props extends object>(
  page: Page<Props>,
  params: Props,
  defaults?: NavigatorStyle,
): PageRoute {
  const { navigatorStyle, name: screenName } = page;
  const style = typeof navigatorStyle === 'function' ? navigatorStyle(params) : navigatorStyle;
  const { scene, ...settings } = { ...defaults, ...style };
  const view = (
    <NavigatorPage {...settings} passProps={params}>
      {page}
    </NavigatorPage>
  );
  return { view, scene, screenName };
}

/** Opens and closes pages on the mounted `PageStack`, separate from the app's own routes. */
export const navigate = {
  setContainer: pages.setContainer,
  push<Props extends object>(page: Page<Props>, params = {} as Omit<Props, 'isFocused'>) {
    pages.open('push', routeOf(page, params as Props, { leftTitle: pages.top?.view.props.title }));
  },
  /** Replaces the page on top, unless it already shows the same component. */
  replace<Props extends object>(page: Page<Props>, params = {} as Omit<Props, 'isFocused'>) {
    if (pages.top?.screenName !== page.name) pages.open('replace', routeOf(page, params as Props));
  },
  /** Opens a page without a navigation bar. */
  pushNotNavBar<Props extends object>(Body: ComponentType<Props>, params = {} as Props) {
    pages.open('push', { view: <Body {...params} /> });
  },
  pop: pages.pop,
  popN: pages.popN,
  popToTop: pages.popToTop,
  resetTo: pages.popToTop,
};
