import { Connector } from 'kovan-component/Line';
import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { colors } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import { formatTime } from 'kovan-util/date';
import { Group } from '@/components/form/FormPage';
import type { BindProgressStep } from '@/stores/restringing/wireBindService';

const styles = createStyle({
  steps: { paddingHorizontal: 32, paddingTop: 16, paddingBottom: 24 },
  step: { alignItems: 'stretch', gap: 16 },
  joined: { minHeight: 112 },
  time: { width: 136 },
  open: { width: 40, height: 40, borderRadius: 20, borderWidth: 2 },
  what: { flex: 1, paddingBottom: 24 },
});

function ScheduleItemView({ step, isLast }: { step: BindProgressStep; isLast: boolean }) {
  const { id, created_time, status, description } = step;
  const isDone = Number(status) === 1;
  return (
    <Row style={[styles.step, !isLast && styles.joined]}>
      <Column right style={styles.time}>
        {Boolean(id) && (
          <>
            <Text size={28} lineHeight={40} color="black">
              {formatTime('MM月DD日', created_time)}
            </Text>
            <Text size={26} lineHeight={38} color="text2">
              {formatTime('HH:mm', created_time)}
            </Text>
          </>
        )}
      </Column>
      <Column centerH width={40}>
        {isDone ? (
          <Icons name="checked" size={40} color="brand" />
        ) : (
          <Column bcolor="hint" style={styles.open} />
        )}
        {!isLast && <Connector dashed color={colors.hint} />}
      </Column>
      <Text size={30} lineHeight={40} color={isDone ? 'black' : 'text2'} style={styles.what}>
        {description}
      </Text>
    </Row>
  );
}

/** Timeline of a restringing order: the steps that are done, and those still to come. */
export const BindProgressView = ({ steps }: { steps: BindProgressStep[] }) => (
  <Group title="订单进度">
    <Column style={styles.steps}>
      {steps.map((step, at) => (
        <ScheduleItemView key={at} step={step} isLast={at === steps.length - 1} />
      ))}
    </Column>
  </Group>
);
