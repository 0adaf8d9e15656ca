import type { HeaderOptions } from '@/components/header';
import type { ParamsOf } from '@/components/ListButton';
import { headerPart } from '@/components/page';

const ListButton = headerPart(() => import('@/components/ListButton'));

/**
 * The header of a present figure, with the way to its earlier days or months. `to` is a route's name, which a
 * route map can't ask for as a type: the names are made of the maps.
 */
export const withList = (to: string, paramsOf?: ParamsOf): HeaderOptions => ({
  fixedTitle: true,
  right: <ListButton {...{ to, paramsOf }} />,
});
