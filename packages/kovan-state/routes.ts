import { ignoreFailure } from 'kovan-util/failure';
import { observable } from 'mobx';
import type { ComponentType } from 'react';
import type { LazyScreen } from './lazy';
import type { ScreenProps } from './navigator';

/** Parameters of a screen that takes none of its own. */
export type NoParams = Record<never, never>;

/**
 * An entry of a route map, created by the app's functions `page` and `screen`. `Params` is the type of the
 * screen's parameters.
 */
export interface RouteEntry<Params extends object = any> {
  /** Carries the type `Params` for the compiler; never set. */
  takes?: Params;
  screen: ComponentType<any>;
  navigationOptions?: (screen: ScreenProps<any>) => object;
  /** A Chinese name of the screen. Nothing in this repository reads it; code outside may. */
  label?: string;
  /**
   * Whether staff need the permission `key` to open the route. Defaults to true if there is a `key`. Without
   * a `key`, everybody may open the route, even if `guard` is true.
   */
  guard?: boolean;
  /** The permission that staff need. If there are several, separated by commas, one of them is enough. */
  key?: string;
  /** Whether the screen can be opened without signing in. */
  public?: boolean;
  /**
   * Whether the screen is a later step of a flow, or its success page. Links and typed URLs can't open it.
   */
  step?: boolean;
  /**
   * Name of the parameter that determines what the screen shows, or several names of which one is enough.
   * Links without it don't open the screen.
   */
  needs?: string | readonly string[];
  /**
   * Names of further parameters that the URL keeps for a reload. List only parameters that anyone may see.
   */
  address?: readonly string[];
  /**
   * Name of a parameter that must not appear in the URL. If that parameter is set, a reload opens the screen
   * beneath this one instead, as for a `step`.
   */
  unkept?: string;
  /** Returns the route to open instead if a link or a reload leads here but there is nothing to show. */
  instead?: () => RouteName | undefined | Promise<RouteName | undefined>;
  /**
   * Whether the screen slides up from the bottom and is transparent, so that the previous screen stays
   * visible.
   */
  seeThrough?: boolean;
  /**
   * Which stores must have loaded before the screen shows: 'all' by default. Screens that can open before the
   * home screen need fewer.
   */
  stores?: 'none' | 'home' | 'all';
}

export type RouteMap = Record<string, RouteEntry>;

/** Maps the name of each route to its screen's parameters. */
export type ParamsByRoute<Map> = {
  [Name in keyof Map]: Map[Name] extends RouteEntry<infer Params> ? Params : never;
};

/**
 * All routes with the parameters of their screens, including routes that are registered later. The app adds
 * them where it merges its route maps.
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by declaration merging
export interface Screens {}
export type RouteName = keyof Screens;

/** Parameters that every screen takes. */
interface CommonParams {
  /** Replaces the usual title in the screen's header. */
  title?: string;
  /** 'SlideUp' makes the screen slide up from the bottom. */
  transition?: string;
  /**
   * Replaces the permission that staff need for the route. Those without this permission are shown `message`.
   */
  key?: string;
  message?: string;
}

export type ParamsOf<Name extends RouteName> = Screens[Name] & CommonParams;

/** The arguments after a route's name: its parameters, optional if the screen requires none. */
export type RouteArgs<Name extends RouteName> = NoParams extends Screens[Name]
  ? [params?: ParamsOf<Name>]
  : [params: ParamsOf<Name>];

const registry = observable.box<RouteMap>({}, { deep: false });

/**
 * Returns the routes registered so far. Routes that need a sign-in are added together with the home screen's
 * stores.
 */
export const routeRegistry = () => registry.get();
export const setRouteRegistry = (routes: RouteMap) => registry.set(routes);

/**
 * Whether a route of that name exists. The name may also come from outside, such as from a link, a message or
 * a server notice.
 */
export const hasRoute = (name: string): name is RouteName => Object.hasOwn(routeRegistry(), name);

/**
 * Loads a screen in advance, if it is known to come next. Ignores failures: the screen loads again when it
 * opens.
 */
export const loadScreen = (name: RouteName) =>
  ignoreFailure((routeRegistry()[name]?.screen as Partial<LazyScreen> | undefined)?.load?.());

export type RouteWithoutParams = {
  [Name in RouteName]: NoParams extends Screens[Name] ? Name : never;
}[RouteName];

type LinkFor<Name extends RouteName> = NoParams extends Screens[Name]
  ? { to: Name; params?: ParamsOf<Name> }
  : { to: Name; params: ParamsOf<Name> };

/** A route and its parameters, for tables of links. The compiler checks that the two match. */
export type RouteLink = { [Name in RouteName]: LinkFor<Name> }[RouteName];

declare const checked: unique symbol;

export interface LinkParams {
  [checked]: true;
}

/**
 * Returns the props with which a component opens a screen:
 *
 *     <Row navigation={navigation} {...linkTo('CourseEdit', { id })}>
 */
export const linkTo = <Name extends RouteName>(to: Name, ...[params]: RouteArgs<Name>) => ({
  to: to as unknown as RouteWithoutParams,
  params: params as unknown as LinkParams,
});
