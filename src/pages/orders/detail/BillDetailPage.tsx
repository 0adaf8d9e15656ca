import { StackActions, useIsFocused } from '@react-navigation/native';
import { Card } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { Empty, FailureBar, LoadingOrError } from 'kovan-component/states';
import { TextButton } from 'kovan-component/TextButton';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { useRequest } from 'kovan-state/useRequest';
import { useEffect, useRef, useState } from 'react';
import { CardPage } from '@/components/form/FormPage';
import { EveryHalfHour } from '@/components/screen/useNow';
import { useOnEvent } from '@/components/screen/useReloadOn';
import { billService } from '@/stores/orders/billService';
import { orderEvent } from '@/stores/orders/changes';
import { BILL_CANCEL } from '@/stores/orders/codes';
import { type ActionKey, BillDetailActions } from './BillDetailActions';
import { openChat } from './ChatAction';
import { GroundCostDetailSheet } from './GroundCostDetailSheet';
import { OrderActions } from './OrderActions';
import { parseDetailParams } from './params';
import { SectionCards } from './SectionCards';
import { isCancelled, sectionOf, titleOf } from './sections';

type Screen = ScreenProps<'BillDetail'>;

/**
 * Closes this screen two seconds after `isLeaving` becomes true, even if another screen covers it by then.
 */
function useDelayedClose({ navigation, route }: Screen, isLeaving: boolean) {
  useEffect(() => {
    if (!isLeaving) return;
    const leave = () =>
      navigation.dispatch({ ...StackActions.pop(), source: route.key, target: navigation.getState().key });
    const timer = setTimeout(leave, 2000);
    return () => clearTimeout(timer);
  }, [isLeaving, navigation, route.key]);
}

function Order(screen: Screen) {
  const { navigation } = screen;
  const params = getParams(screen);
  const { id, isPayment } = parseDetailParams(params);
  const { data, failure, reload } = useRequest(() => billService.getBillDetail(id, Number(isPayment)), [], {
    quiet: true,
  });
  /**
   * Which button on this page was used to cancel the order: `page` is the page's own button, `server` is one
   * that the server offers. Needed because `sections` may not show the cancellation yet.
   */
  const [cancelledBy, setCancelledBy] = useState<'page' | 'server'>();
  const sections = data?.items ?? [];
  const [title, isOrderCancelled] = [titleOf(sections), isCancelled(sections)];

  useDelayedClose(screen, cancelledBy === 'page');
  useEffect(() => {
    if (title) navigation.setParams({ title });
  }, [navigation, title]);

  // When the manager or the player cancels the order, notify the row that opened this screen, but only once.
  const isRowNotified = useRef(false);
  const areListsNotified = useRef(false);
  const notifyRow = () => {
    if (!isRowNotified.current && !isPayment)
      params.refresh?.({ id, bill_status: BILL_CANCEL }, areListsNotified.current);
    isRowNotified.current = true;
  };
  useEffect(() => {
    if (isOrderCancelled) notifyRow();
  });

  // The order event also reloads the lists. `areListsNotified` keeps them from reloading a second time when
  // the row is notified.
  const onOrderEvent = () => {
    reload();
    areListsNotified.current = true;
  };
  useOnEvent(orderEvent, onOrderEvent, useIsFocused());

  const actions = new OrderActions(params);
  const cancel = async (by: 'page' | 'server', order: number) => {
    if (!(await actions.cancel(order))) return;
    if (order !== id) return;
    notifyRow();
    setCancelledBy(by);
  };
  const runAction = (key: ActionKey, buttonOrderId: number) => {
    const order = buttonOrderId || id;
    if (key === 'talk') return openChat(order);
    return key === 'cancel' ? cancel('server', order) : actions[key](order);
  };

  if (!sections.length)
    return (
      <SafeView>
        {data === undefined || failure ? (
          <LoadingOrError failure={failure} onRetry={reload} text="加载中" />
        ) : (
          <Empty text="订单不存在" />
        )}
      </SafeView>
    );
  // No cancel button for a payment: a cancel request with a payment's id would cancel an unrelated order.
  const hasCancel = !isOrderCancelled && !cancelledBy && !isPayment;
  return (
    <>
      {/* Reload on the hour and at half past, because the order may begin or end then, which changes its
          status and buttons. */}
      <EveryHalfHour onTick={reload} />
      <FailureBar text={failure?.message} onRetry={reload} />
      <CardPage>
        <SectionCards sections={sections} />
        {(isOrderCancelled || !cancelledBy) && (
          <BillDetailActions data={sectionOf(sections, 'ops')?.items} onAction={runAction} />
        )}
        {hasCancel && (
          <Card color="white">
            <TextButton bold height={96} size={32} color="danger" onPress={() => cancel('page', id)}>
              取消订单
            </TextButton>
          </Card>
        )}
        <GroundCostDetailSheet />
      </CardPage>
    </>
  );
}

/** Shows the sections and buttons that the server sends for an order. */
export default function BillDetailPage(screen: Screen) {
  const { id, isPayment } = parseDetailParams(getParams(screen));
  if (id) return <Order key={`${id} ${isPayment}`} {...screen} />;
  return (
    <SafeView>
      <Empty text="订单不存在" />
    </SafeView>
  );
}
