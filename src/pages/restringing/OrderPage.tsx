import { BottomBar } from 'kovan-component/BottomBar';
import { Column } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { Awaiting, FailureBar } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { useAnswer } from 'kovan-state/useAnswer';
import { createStyle } from 'kovan-style/style';
import { existing } from 'kovan-util/apiResult';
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

/** The last of what the order's state offers is the page's main button. */
function NextSteps({ order }: { order: BindOrder }) {
  const [main, other] = [...(stateOf(order)?.bar ?? [])].reverse().map(({ text, act }) => ({
    text,
    onPress: () => orderActions[act](order, true),
  }));
  return main ? <BottomBar {...main} other={other} /> : null;
}

const read = (id: number) =>
  existing(id > 0 ? wireBindService.getBillDetail(id) : Promise.resolve({ data: null }), '订单不存在');

/** One racket: where it is, and what comes next. */
export default function OrderPage(screen: ScreenProps<'BindDetailPage'>) {
  const id = Number(getParam(screen, 'billId'));
  const { data: order, failure, reload } = useAnswer(() => read(id), [id], { quiet: true });
  useEffect(() => eventBus.on(bindEvents.orders, reload), [reload]);
  if (!order?.id)
    return (
      <SafeView>
        <Awaiting failure={failure} onRetry={reload} />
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
