import { BottomBar } from 'kovan-component/BottomBar';
import { rootStore } from 'kovan-state/rootStore';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import type { CheckedMap, CheckedRows } from './CheckedRows';

/**
 * Parameters of a list of people. With `checkbox`, the manager uses the list to select the recipients of a
 * message.
 */
export interface PeopleListParams<Row extends object> {
  checkbox?: boolean;
  checkedMap?: CheckedMap<Row>;
  /** Called before `pushCallback`, and also when the manager leaves the list. */
  onCheckedUserCallback?(checked: CheckedMap<Row>): unknown;
  /**
   * Sends the message and reports its own failures. The send button is busy until the returned promise
   * settles.
   */
  pushCallback?(checked: CheckedMap<Row>): unknown;
}

interface PushBarProps<Row extends object>
  extends Partial<Pick<PeopleListParams<Row>, 'onCheckedUserCallback' | 'pushCallback'>> {
  checkedRows: CheckedRows<Row>;
}

export const PushBar = observer(
  <Row extends object>({ checkedRows, onCheckedUserCallback, pushCallback }: PushBarProps<Row>) => {
    const { alert } = rootStore;
    const push = () => {
      onCheckedUserCallback?.(checkedRows.map);
      return pushCallback?.(checkedRows.map);
    };
    const run = () => ignoreFailure(alert.baseFetch('pushToPeople', push, [], false));
    return (
      <BottomBar
        text={`推送(已选 ${checkedRows.count}人)`}
        missing={!checkedRows.count && '请先选择好友'}
        busy={alert.loading('pushToPeople')}
        onMissing={run}
        onPress={run}
      />
    );
  },
);
