/*
 * Shows a restringing order as a card, either as a row in a list or on its own. The order's stage
 * decides on the buttons: contacting the player is always possible, ending the order only until
 * the stage is over, and the stage's next steps appear only in a list. Each button passes the
 * order to a function in `orderActions`.
 */
import { OutlineButton } from 'kovan-component/ActionButton';
import type { Navigator } from 'kovan-state/navigator';
import { linkTo } from 'kovan-state/routes';
import { dottedDate } from 'kovan-util/date';
import type { BindOrder } from '@/stores/restringing/wireBindService';
import { stateOf } from './bindStates';
import { orderActions } from './orderActions';
import { RacketCard } from './RacketCard';

interface BindItemViewProps {
  item: BindOrder;
  /** Given if the card is a row in a list. A tap then opens the order, and buttons offer the next steps. */
  navigation?: Navigator;
}

export function BindItemView({ item, navigation }: BindItemViewProps) {
  // `days` of 3 reads 3天, while 0 or a missing value reads 无.
  const { product_name = '', pulling_force = '', days, sale_number, remark } = item;
  // May be undefined. The card then has no next steps but keeps the button for ending the order.
  const state = stateOf(item);
  // Each `act` is the name of a function in `orderActions`, so renaming one there means changing
  // the stages too.
  const next = navigation ? state?.buttons : undefined;
  return (
    <RacketCard
      order={item}
      racketString={`${product_name} ${pulling_force}`}
      fen={item.cost}
      lines={[
        `订单时间：${dottedDate(item.created_time)}`,
        `所需时间：${days ? `${days}天` : '无'}`,
        `柜门编号：${sale_number || '无'}`,
        `球友备注：${remark || '无'}`,
      ]}
      {...(navigation && {
        navigation,
        ...linkTo('BindDetailPage', { stadiumId: Number(item.stadium_id), billId: Number(item.id) }),
      })}
      buttons={
        <>
          <OutlineButton small onPress={() => orderActions.contact(item)}>
            联系球友
          </OutlineButton>
          {!state?.isOver && (
            <OutlineButton small textColor="danger" onPress={() => orderActions.end(item)}>
              结束订单
            </OutlineButton>
          )}
          {next?.map(({ text, act }) => (
            <OutlineButton key={text} small textColor="brandText" onPress={() => orderActions[act](item)}>
              {text}
            </OutlineButton>
          ))}
        </>
      }
    />
  );
}
