import { BottomBar } from 'kovan-component/BottomBar';
import { rootStore } from 'kovan-state/rootStore';
import { quietly } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import type { CheckedMap, Ticks } from './Ticks';

/** With `checkbox` a list is there to tick those whom a message goes to. */
export interface PickerParams<Row extends object> {
  checkbox?: boolean;
  checkedMap?: CheckedMap<Row>;
  /** Also hears of the ticks when the list is left. */
  onCheckedUserCallback?(checked: CheckedMap<Row>): unknown;
  /** Sends the message, and tells its own failure. Until the promise that it answers has ended, the button is busy. */
  pushCallback?(checked: CheckedMap<Row>): unknown;
}

interface PushBarProps<Row extends object>
  extends Partial<Pick<PickerParams<Row>, 'onCheckedUserCallback' | 'pushCallback'>> {
  ticks: Ticks<Row>;
}

export const PushBar = observer(
  <Row extends object>({ ticks, onCheckedUserCallback, pushCallback }: PushBarProps<Row>) => {
    const { alert } = rootStore;
    const push = () => {
      onCheckedUserCallback?.(ticks.map);
      return pushCallback?.(ticks.map);
    };
    const run = () => quietly(alert.baseFetch('pushToPeople', push, [], false));
    return (
      <BottomBar
        text={`推送(已选 ${ticks.count}人)`}
        missing={!ticks.count && '请先选择好友'}
        busy={alert.loading('pushToPeople')}
        onMissing={run}
        onPress={run}
      />
    );
  },
);
