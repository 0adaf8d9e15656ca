import { page } from '@/components/screen/page';

export const aboutRoutes = {
  About: page(() => import('./AboutPage'), '关于Kovan', { label: '关于', guard: true }),
};
