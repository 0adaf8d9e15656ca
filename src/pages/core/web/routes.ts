/*
 * Defines the routes that show a web page; all of them load `WebPage`, which tells them apart by
 * name.
 */
import { type PageOptions, page } from '@/components/screen/page';
import { header } from './header';
import type { WebParams } from './params';

/**
 * `options` comes last, so a route can override these defaults.
 */
const web = (options: PageOptions) =>
  page<WebParams>(() => import('./WebPage'), null, {
    public: true,
    stores: 'home',
    unkept: 'url',
    ...options,
  });
/**
 * Three routes share this value, with a header worked out from each screen's parameters.
 */
const pageWithHeader = web({ navigationOptions: header });

export const webRoutes = {
  Web: pageWithHeader,
  WebEmptyHeader: web({ header: { gesturesEnabled: false } }),
  WebWhite: pageWithHeader,
  WebTranslucent: pageWithHeader,
};
