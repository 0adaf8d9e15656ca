import { rootStore } from 'kovan-state/rootStore';
import { type RouteMap, routeRegistry, setRouteRegistry } from 'kovan-state/routes';
import { observable, when } from 'mobx';

/** The routes that the navigator has rendered. */
export const renderedRoutes = observable.box<RouteMap | undefined>(undefined, { deep: false });

/** Adds routes. Resolves once the navigator can open them. */
export function addRoutes(routes: RouteMap): Promise<void> {
  setRouteRegistry({ ...routeRegistry(), ...routes });
  rootStore.permission.setRoutes(routeRegistry());
  return when(() => renderedRoutes.get() === routeRegistry());
}
