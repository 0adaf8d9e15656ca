import { rootStore } from 'kovan-state/rootStore';
import { type RouteMap, routeRegistry, setRouteRegistry } from 'kovan-state/routes';
import { observable, when } from 'mobx';

/** The routes that the navigator has drawn. */
export const drawnRoutes = observable.box<RouteMap | undefined>(undefined, { deep: false });

/** Answers when the navigator can open them. */
export function addRoutes(routes: RouteMap): Promise<void> {
  setRouteRegistry({ ...routeRegistry(), ...routes });
  rootStore.permission.setRoutes(routeRegistry());
  return when(() => drawnRoutes.get() === routeRegistry());
}
