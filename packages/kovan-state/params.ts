interface Opened<Params> {
  route?: { params?: Params };
}

/** Returns the parameters with which a screen was opened, typed by its `ScreenProps`. */
export const getParams = <Params extends object>(screen: Opened<Params>): Partial<Params> =>
  screen.route?.params ?? {};

export function getParam<P extends object, K extends keyof P>(screen: Opened<P>, name: K): P[K] | undefined;
export function getParam<P extends object, K extends keyof P>(
  screen: Opened<P>,
  name: K,
  fallback: NonNullable<P[K]>,
): NonNullable<P[K]>;
export function getParam(screen: Opened<Record<string, unknown>>, name: string, fallback?: unknown) {
  return getParams(screen)[name] ?? fallback;
}
