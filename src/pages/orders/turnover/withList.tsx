import type { ParamsOf } from '@/components/list/ListButton';
import type { HeaderOptions } from '@/components/screen/header';
import { headerPart } from '@/components/screen/page';

const ListButton = headerPart(() => import('@/components/list/ListButton'));

/**
 * The header of a present figure, with the way to its earlier days or months. `to` is a route's name, which a
 * route map can't ask for as a type: the names are made of the maps.
 */
export const withList = (to: string, paramsOf?: ParamsOf): HeaderOptions => ({
  fixedTitle: true,
  right: <ListButton to={to} paramsOf={paramsOf} />,
});
