import type { ComponentType } from 'react';

/** One line of a route map. */
export interface RouteEntry {
  /** Loaded when it is opened first: `screen: lazy(() => import('./BillPage'))`. */
  screen: ComponentType<any>;
  navigationOptions?: any;
  /** The screen's Chinese name in logs. */
  label?: string;
  /** Takes part in the permission check; `key` is the permission that a sub account needs. */
  guard?: boolean;
  key?: string;
  /** Opens without a sign-in. */
  public?: boolean;
}

export type RouteMap = Record<string, RouteEntry>;

let registry: RouteMap = {};

/** Every route of the app; the app merges the maps of its areas at start. */
export const routeRegistry = () => registry;
export const hasRoute = (name: string) => Object.hasOwn(registry, name);
export const setRouteRegistry = (routes: RouteMap) => {
  registry = routes;
};
