import { BottomBar } from 'kovan-component/BottomBar';
import { Column } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { FailureBar, LoadingOrError } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { useRequest } from 'kovan-state/useRequest';
import { createStyle } from 'kovan-style/style';
import { requireRecord } from 'kovan-util/apiResult';
import { eventBus } from 'kovan-util/eventBus';
import { useEffect } from 'react';
import { CardPage } from '@/components/form/FormPage';
import { type BindOrder, bindEvents, wireBindService } from '@/stores/restringing/wireBindService';
import { BindItemView } from './BindItemView';
import { BindProgressView } from './BindProgressView';
import { stateOf } from './bindStates';
import { orderActions } from './orderActions';

const styles = createStyle({ banner: { paddingHorizontal: 32, paddingVertical: 16, gap: 8 } });

function Banner({ title, hint }: { title?: string; hint?: string }) {
  return (
    <Column style={styles.banner}>
      <Text bold role="heading" size={44} lineHeight={60} color="white">
        {title}
      </Text>
      {hint ? (
        <Text size={28} lineHeight={42} color="text2Dark">
          {hint}
        </Text>
      ) : null}
    </Column>
  );
}

/**
 * Bottom bar with the next steps of an order. The last entry of its state's `bottomButtons` becomes the main
 * button.
 */
function NextSteps({ order }: { order: BindOrder }) {
  const [main, other] = [...(stateOf(order)?.bottomButtons ?? [])].reverse().map(({ text, act }) => ({
    text,
    onPress: () => orderActions[act](order, true),
  }));
  return main ? <BottomBar {...main} other={other} /> : null;
}

const read = (id: number) =>
  requireRecord(id > 0 ? wireBindService.getBillDetail(id) : Promise.resolve({ data: null }), '订单不存在');

/** A restringing order: its progress, and buttons for the next steps. */
export default function OrderPage(screen: ScreenProps<'BindDetailPage'>) {
  const id = Number(getParam(screen, 'billId'));
  const { data: order, failure, reload } = useRequest(() => read(id), [id], { quiet: true });
  useEffect(() => eventBus.on(bindEvents.orders, reload), [reload]);
  if (!order?.id)
    return (
      <SafeView>
        <LoadingOrError failure={failure} onRetry={reload} />
      </SafeView>
    );
  const title = stateOf(order)?.title;
  return (
    <CardPage bottomBar={<NextSteps order={order} />}>
      <FailureBar text={failure?.message} onRetry={reload} />
      {title && <Banner title={title(order)} hint={order.progress_title} />}
      <BindItemView item={order} />
      {order.progress?.length ? <BindProgressView steps={order.progress} /> : null}
    </CardPage>
  );
}
