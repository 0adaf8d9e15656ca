import { createElement } from 'react';
import { headerPart, page } from '@/components/screen/page';

const Share = headerPart(() => import('./ShareButton'));

export const aboutRoutes = {
  About: page(() => import('./AboutPage'), '关于Kovan', {
    label: '关于',
    guard: true,
    header: { right: createElement(Share) },
  }),
};
