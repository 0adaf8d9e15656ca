import { StackActions, useIsFocused } from '@react-navigation/native';
import { Card } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { Awaiting, Empty, FailureBar } from 'kovan-component/states';
import { TextButton } from 'kovan-component/TextButton';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { useAnswer } from 'kovan-state/useAnswer';
import { useEffect, useRef, useState } from 'react';
import { CardPage } from '@/components/form/FormPage';
import { EveryHalfHour } from '@/components/screen/useMinute';
import { useOnEvent } from '@/components/screen/useReloadOn';
import { billService } from '@/stores/orders/billService';
import { orderEvent } from '@/stores/orders/changes';
import { BILL_CANCEL } from '@/stores/orders/codes';
import { type ActionKey, BillDetailActions } from './BillDetailActions';
import { openChat } from './ChatAction';
import { GroundCostDetailSheet } from './GroundCostDetailSheet';
import { OrderActions } from './OrderActions';
import { subjectOf } from './params';
import { SectionCards } from './SectionCards';
import { isCancelled, sectionOf, titleOf } from './sections';

type Screen = ScreenProps<'BillDetail'>;

/** Closes this screen in a moment, whatever lies over it by then. */
function useLeaving({ navigation, route }: Screen, isLeaving: boolean) {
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
  const { id, isPayment } = subjectOf(params);
  const { data, failure, reload } = useAnswer(() => billService.getBillDetail(id, Number(isPayment)), [], {
    quiet: true,
  });
  /** By which button it was cancelled here; the sections may not know yet. */
  const [cancelledBy, setCancelledBy] = useState<'page' | 'server'>();
  const sections = data?.items ?? [];
  const [title, isOff] = [titleOf(sections), isCancelled(sections)];

  useLeaving(screen, cancelledBy === 'page');
  useEffect(() => {
    if (title) navigation.setParams({ title });
  }, [navigation, title]);

  // The row that led here hears of a cancel once, be it the manager's or the player's.
  const isRowTold = useRef(false);
  const isTold = useRef(false);
  const tellRow = () => {
    if (!isRowTold.current && !isPayment) params.refresh?.({ id, bill_status: BILL_CANCEL }, isTold.current);
    isRowTold.current = true;
  };
  useEffect(() => {
    if (isOff) tellRow();
  });

  // The lists hear it too.
  const follow = () => {
    reload();
    isTold.current = true;
  };
  useOnEvent(orderEvent, follow, useIsFocused());

  const actions = new OrderActions(params);
  const cancel = async (by: 'page' | 'server', order: number) => {
    if (!(await actions.cancel(order))) return;
    if (order !== id) return;
    tellRow();
    setCancelledBy(by);
  };
  const act = (key: ActionKey, named: number) => {
    const order = named || id;
    if (key === 'talk') return openChat(order);
    return key === 'cancel' ? cancel('server', order) : actions[key](order);
  };

  if (!sections.length)
    return (
      <SafeView>
        {data === undefined || failure ? (
          <Awaiting failure={failure} onRetry={reload} text="加载中" />
        ) : (
          <Empty text="订单不存在" />
        )}
      </SafeView>
    );
  // A payment's id would name some other order.
  const hasCancel = !isOff && !cancelledBy && !isPayment;
  return (
    <>
      {/* Its state and its buttons change with the time. */}
      <EveryHalfHour follow={reload} />
      <FailureBar text={failure?.message} onRetry={reload} />
      <CardPage>
        <SectionCards sections={sections} />
        {(isOff || !cancelledBy) && (
          <BillDetailActions data={sectionOf(sections, 'ops')?.items} onAction={act} />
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

/** One order as the server describes it, and what can be done with it. */
export default function BillDetailPage(screen: Screen) {
  const { id, isPayment } = subjectOf(getParams(screen));
  if (id) return <Order key={`${id} ${isPayment}`} {...screen} />;
  return (
    <SafeView>
      <Empty text="订单不存在" />
    </SafeView>
  );
}
