import type { ParamsMadeByWay, PlainRoute, RouteName } from 'kovan-state/routes';
import { type ActionLogRecord, log } from 'kovan-util/actionLog';
import { merge } from 'kovan-util/merge';

export interface PressProps {
  /** Where the box also navigates, a true answer keeps the user here. */
  onPress?: () => unknown;
  navigation?: {
    navigate(route: RouteName, params?: object): unknown;
    isFocused?(): boolean;
  };
  to?: PlainRoute;
  /** Both by `way` of `kovan-state/routes`. */
  params?: ParamsMadeByWay;
  beforeCallback?: (params?: any) => unknown;
  afterCallback?: (params?: any) => unknown;
  /** Set: the tap is written to the action log, with this record. */
  action?: boolean | ActionLogRecord;
  actionParams?: object;
  path?: string | string[];
}

export const isButton = ({ onPress, navigation, to }: PressProps) => Boolean(onPress || (navigation && to));

function report({ action, actionParams = {}, path }: PressProps) {
  if (!action) return;
  const record: ActionLogRecord = merge(action === true ? {} : action, actionParams);
  log(path ? { ...record, path } : record);
}

export function press(props: PressProps) {
  const { navigation, to, params, onPress } = props;
  if (!navigation || !to) {
    report(props);
    onPress?.();
    return;
  }
  // The second of two fast taps finds its screen already left.
  if (navigation.isFocused?.() === false) return;
  report(props);
  if (onPress?.()) return;
  props.beforeCallback?.(params);
  navigation.navigate(to, params ?? {});
  props.afterCallback?.(params);
}
