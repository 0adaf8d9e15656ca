import { quietly } from 'kovan-util/failure';
import { observable } from 'mobx';
import type { ComponentType } from 'react';
import type { LazyScreen } from './lazy';
import type { ScreenProps } from './navigator';

/** Of a screen that takes no parameters of its own. */
export type Nothing = Record<never, never>;

/** One line of a route map; the app's `page` makes it. `Params` is what the screen takes. */
export interface RouteEntry<Params extends object = any> {
  /** For the compiler only: nothing stands there. */
  takes?: Params;
  screen: ComponentType<any>;
  navigationOptions?: (screen: ScreenProps<any>) => object;
  /** The screen's Chinese name in logs. */
  label?: string;
  /** Takes part in the permission check; `key` is the permission that a sub account needs. */
  guard?: boolean;
  key?: string;
  /** Opens without a sign-in. */
  public?: boolean;
  /** A later step of a flow, or its success page: no link and no typed address opens it. */
  step?: boolean;
  /** The parameter that says what it shows, by each of its names: a link or a typed address without it opens nothing. */
  needs?: string | readonly string[];
  /** Further parameters that it shows or sends: its address keeps them for a reload. Only what may be read there. */
  address?: readonly string[];
  /** A parameter that no address may hold: with it, a reload leads to the screen beneath, as from a `step`. */
  unkept?: string;
  /** Where a link, a typed address or a reload leads to, while there is nothing that it could show. */
  instead?: () => RouteName | undefined | Promise<RouteName | undefined>;
  /** Rises from below and lets the screen beneath shine through. */
  seeThrough?: boolean;
  /** The stores that it waits for; all of them, unless it is on the way to the home. */
  stores?: 'none' | 'home' | 'all';
}

export type RouteMap = Record<string, RouteEntry>;

/** What each screen takes, by the route's name. */
export type TakenBy<Map> = {
  [Name in keyof Map]: Map[Name] extends RouteEntry<infer Params> ? Params : never;
};

/** All routes with what their screens take, also those still to come; the app adds them where it merges its maps. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by declaration merging
export interface Screens {}
export type RouteName = keyof Screens;

/** What every screen takes. */
interface CommonParams {
  /** In its header, in the place of its usual one. */
  title?: string;
  /** 'SlideUp': it rises from below. */
  transition?: string;
  /** The permission that staff need here, in the place of the route's, and what they are told without it. */
  key?: string;
  message?: string;
}

export type ParamsOf<Name extends RouteName> = Screens[Name] & CommonParams;

/** Behind the name of a route: its parameters, which may be left out where the screen needs none. */
export type Given<Name extends RouteName> = Nothing extends Screens[Name]
  ? [params?: ParamsOf<Name>]
  : [params: ParamsOf<Name>];

const registry = observable.box<RouteMap>({}, { deep: false });

/** The routes that are known by now: those behind the sign-in come with the stores of the home. */
export const routeRegistry = () => registry.get();
export const setRouteRegistry = (routes: RouteMap) => registry.set(routes);

/** Also the check for a name that comes from outside: a link, a message, a server's notice. */
export const hasRoute = (name: string): name is RouteName => Object.hasOwn(routeRegistry(), name);

/** Whoever knows that a screen comes next asks for it early. What fails now is asked for again then. */
export const loadScreen = (name: RouteName) =>
  quietly((routeRegistry()[name]?.screen as Partial<LazyScreen> | undefined)?.load?.());

/** Screens that open without anything. */
export type PlainRoute = { [Name in RouteName]: Nothing extends Screens[Name] ? Name : never }[RouteName];

type WayTo<Name extends RouteName> = Nothing extends Screens[Name]
  ? { to: Name; params?: ParamsOf<Name> }
  : { to: Name; params: ParamsOf<Name> };

/** A line of a table that leads to a screen with what it takes: the compiler checks the two together. */
export type Way = { [Name in RouteName]: WayTo<Name> }[RouteName];

declare const checked: unique symbol;

export interface ParamsMadeByWay {
  [checked]: true;
}

/** For a component that leads to a screen: `<Row navigation={navigation} {...way('CourseEdit', { id })}>`. */
export const way = <Name extends RouteName>(to: Name, ...[params]: Given<Name>) => ({
  to: to as unknown as PlainRoute,
  params: params as unknown as ParamsMadeByWay,
});
