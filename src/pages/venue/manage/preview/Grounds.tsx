import { Center, Column, Row } from 'kovan-component/layout';
import { Skeleton } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { GroundList } from 'kovan-stadium/components/ground/GroundList';
import { groundSize } from 'kovan-stadium/components/ground/GroundPriceItem';
import { NetworkException } from 'kovan-stadium/components/NetworkException';
import { STATE_FAILED } from 'kovan-stadium/slot';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle, getSize } from 'kovan-style/style';
import { toYuanWithFen } from 'kovan-util/money';
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import type { GroundRecord } from '@/stores/venue/ground';
import type { Preview } from './Preview';

const perLine = 3;
const lineHeight = groundSize.height + 16;

const styles = createStyle({ waiting: { justifyContent: 'space-evenly', marginBottom: 16 } });

const SkeletonLines = ({ lines }: { lines: number }) =>
  Array.from({ length: lines }, (_, line) => (
    <Row key={line} style={styles.waiting}>
      {Array.from({ length: perLine }, (_, column) => (
        <Skeleton key={column} {...groundSize} />
      ))}
    </Row>
  ));

const Tiles = observer(({ preview }: { preview: Preview }) => {
  const { grounds, mode } = preview;
  const { engine } = mode.time;
  if (!grounds.length) {
    return (
      <Center height={groundSize.height}>
        <Text size={28} color="text2">
          暂无可定场地
        </Text>
      </Center>
    );
  }
  const price = ({ id }: GroundRecord) => {
    const fee = engine.getGroundPrice(id);
    return fee === '-' ? fee : toYuanWithFen(fee);
  };
  const perPerson = (ground: GroundRecord) => {
    const color = engine.canBeOrdered(ground.id) ? 'black' : 'text2';
    return (
      <>
        <Text center size={28} color={color} numberOfLines={2}>
          {ground.name}
        </Text>
        <Text center bold size={28} color={color} style={styles.mt16}>
          {price(ground)}
        </Text>
        <Text size={24} color="text2">
          元/人
        </Text>
      </>
    );
  };
  const tap = ({ id }: GroundRecord) => preview.tapGround(id);
  return (
    <GroundList
      data={grounds}
      isSelect={({ id }) => Boolean(preview.markOf(id))}
      isDisable={({ id }) => !engine.canBeOrdered(id)}
      getPrice={price}
      renderPrice={engine.isPerCapital() ? perPerson : undefined}
      onAdd={tap}
      onRemove={tap}
    />
  );
});

/**
 * The courts in the preview. While loading or after an error they keep their height, so that the sections
 * below don't jump.
 */
export const Grounds = observer(({ preview }: { preview: Preview }) => {
  const { time } = preview.mode;
  const { isWaiting, hasFailed, hour_state } = time.view;
  const shownCount = useRef(rootStore.ground.list.data.length);
  if (!isWaiting && !hasFailed) shownCount.current = preview.grounds.length;
  const lines = Math.max(1, Math.ceil(shownCount.current / perLine));
  return (
    <Column style={[styles.mt24, { minHeight: getSize(lines * lineHeight) }]}>
      {isWaiting && <SkeletonLines lines={lines} />}
      {!isWaiting && !hasFailed && <Tiles preview={preview} />}
      {/* At most two rows of courts high, because the message is in the middle: at the full height of 48
          courts, nobody would see it. */}
      {hasFailed && hour_state !== STATE_FAILED && (
        <Column height={Math.min(lines, 2) * lineHeight}>
          <NetworkException enable onPress={() => time.refresh()} />
        </Column>
      )}
    </Column>
  );
});
