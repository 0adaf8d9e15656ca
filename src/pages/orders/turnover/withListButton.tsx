import type { ListParamsBuilder } from '@/components/list/ListButton';
import type { HeaderOptions } from '@/components/screen/header';
import { headerPart } from '@/components/screen/page';

const ListButton = headerPart(() => import('@/components/list/ListButton'));

/**
 * Returns header options with a fixed title and a button that opens a list, for example with the amounts of
 * earlier days.
 *
 * `to` is a route name. It isn't typed as `RouteName`, because that type is derived from the route maps that
 * call this function, and would become circular.
 */
export const withListButton = (to: string, paramsOf?: ListParamsBuilder): HeaderOptions => ({
  fixedTitle: true,
  right: <ListButton to={to} paramsOf={paramsOf} />,
});
