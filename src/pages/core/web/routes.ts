import { type PageOptions, page } from '@/components/page';
import { header } from './header';

const web = (options: PageOptions) =>
  page(() => import('./WebPage'), null, { public: true, stores: 'home', ...options });
const dark = web({ navigationOptions: header('#1e1e1e', true) });

export const webRoutes = {
  Web: dark,
  WebEmptyHeader: web({ header: { gesturesEnabled: false } }),
  WebWhite: web({ navigationOptions: header('#f4f4f4', false) }),
  WebTranslucent: dark,
};
