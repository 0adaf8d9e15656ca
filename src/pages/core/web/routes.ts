import { lazy } from 'kovan-state/lazy';
import type { RouteMap } from 'kovan-state/routes';
import { header } from './header';

const screen = lazy(() => import('./WebPage'));
const dark = header('#1e1e1e', true);

export const webRoutes: RouteMap = {
  Web: { screen, navigationOptions: dark, public: true },
  WebEmptyHeader: { screen, navigationOptions: { header: null, gesturesEnabled: false }, public: true },
  WebWhite: { screen, navigationOptions: header('#f4f4f4', false), public: true },
  WebTranslucent: { screen, navigationOptions: dark, public: true },
};
