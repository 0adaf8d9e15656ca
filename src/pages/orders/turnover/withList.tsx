import type { RouteName } from 'kovan-state/routes';
import type { HeaderOptions } from '@/components/header';
import { headerPart } from '@/components/page';

const ListButton = headerPart(() => import('./ListButton'));

/** The header of a present figure, with the way to its earlier days or months. */
export const withList = (to: RouteName): HeaderOptions => ({
  fixedTitle: true,
  right: <ListButton to={to} />,
});
