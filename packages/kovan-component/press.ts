import type { LinkParams, RouteName, RouteWithoutParams } from 'kovan-state/routes';
import { type ActionLogRecord, log } from 'kovan-util/actionLog';
import { merge } from 'kovan-util/merge';

export interface PressProps {
  /** If the box also navigates, returning true cancels the navigation. */
  onPress?: () => unknown;
  navigation?: {
    navigate(route: RouteName, params?: object): unknown;
    isFocused?(): boolean;
  };
  to?: RouteWithoutParams;
  /** Create `to` and `params` together, with `linkTo` from `kovan-state/routes`. */
  params?: LinkParams;
  beforeCallback?: (params?: any) => unknown;
  afterCallback?: (params?: any) => unknown;
  /** Writes the tap to the action log, together with this record if one is given. */
  action?: boolean | ActionLogRecord;
  actionParams?: object;
  path?: string | string[];
}

export const isButton = ({ onPress, navigation, to }: PressProps) => Boolean(onPress || (navigation && to));

function logPress({ action, actionParams = {}, path }: PressProps) {
  if (!action) return;
  const record: ActionLogRecord = merge(action === true ? {} : action, actionParams);
  log(path ? { ...record, path } : record);
}

export function press(props: PressProps) {
  const { navigation, to, params, onPress } = props;
  if (!navigation || !to) {
    logPress(props);
    onPress?.();
    return;
  }
  // Ignore the second of two fast taps: the first one has already left the screen.
  if (navigation.isFocused?.() === false) return;
  logPress(props);
  if (onPress?.()) return;
  props.beforeCallback?.(params);
  navigation.navigate(to, params ?? {});
  props.afterCallback?.(params);
}
