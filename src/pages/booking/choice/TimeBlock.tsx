import { Column, Positioned, Row } from 'kovan-component/layout';
import { raiseShield } from 'kovan-component/overlay';
import { FailureBar, Skeleton } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { GroundListLine } from 'kovan-stadium/components/ground/GroundListLine';
import { groundSize } from 'kovan-stadium/components/ground/GroundPriceItem';
import { HourBetween, type HourBetweenHandle } from 'kovan-stadium/components/HourBetween';
import { Week } from 'kovan-stadium/components/Week';
import { STATE_FAILED } from 'kovan-stadium/slot';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle, getSize } from 'kovan-style/style';
import { toYuanWithFen } from 'kovan-util/money';
import { formatNumber } from 'kovan-util/number';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect, useRef } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { GroundRecord } from '@/stores/venue/ground';
import type { CourtChoice, Missing } from './CourtChoice';

const styles = createStyle({
  // As high in every state, so that the form below stays under the finger.
  block: { minHeight: 484, paddingHorizontal: 32, paddingBottom: 24 },
  grounds: { marginTop: 24 },
  waiting: { paddingLeft: 16, gap: 16 },
  failure: { borderRadius: 16, marginBottom: 8 },
  frame: { inset: getSize(-8), borderWidth: 4 },
});

/** Framed when the manager has been led to it: on a tall screen nothing else would move. */
const Step = ({ isSought, children }: { isSought: boolean; children: ReactNode }) => (
  <Column>
    {children}
    {isSought && (
      <Positioned pointerEvents="none" borderRadius={24} bcolor="brandText" style={styles.frame} />
    )}
  </Column>
);

const GroundsWaiting = () => (
  <Row height={200} style={styles.waiting}>
    {[0, 1, 2, 3].map((place) => (
      <Skeleton key={place} {...groundSize} />
    ))}
  </Row>
);

const Taken = ({ name }: { name: string }) => (
  <>
    <Text size={28} color="text2" numberOfLines={1}>
      {name}
    </Text>
    <Text size={28} color="danger" style={styles.mt8}>
      已被订
    </Text>
    <Text bold size={28} color="danger" style={styles.mt8}>
      点此移除
    </Text>
  </>
);

interface TimeBlockProps {
  booking: CourtChoice;
  sought?: Missing['place'];
  /** Of the block; what it holds is 686 wide. */
  style?: StyleProp<ViewStyle>;
}

/** When and where: the day, the start and the end, the grounds that are free then. */
export const TimeBlock = observer(({ booking, sought, style }: TimeBlockProps) => {
  const { cart, ground, bookingDateStadium } = rootStore;
  const { time } = booking;
  const { engine, view } = time;
  const price = ({ id }: GroundRecord) => {
    const fee = engine.getGroundPrice(id);
    return fee === '-' ? fee : toYuanWithFen(fee);
  };
  const { taken } = booking;
  const isTaken = ({ id }: GroundRecord) => taken.some((one) => one.id === id);
  // What has to be taken out stands first, and the line begins anew with it.
  const grounds = ground.list.data
    .filter((one) => booking.shows(one))
    .sort((one, other) => Number(isTaken(other)) - Number(isTaken(one)));
  // A day that has failed has slots too, and they would all look taken.
  const hasSlots = view.src_data.length > 0 && view.hour_state !== STATE_FAILED;
  const strip = useRef<HourBetweenHandle>(null);
  const { asked, date } = bookingDateStadium;
  // The first day's begins where the home was asked.
  const shownHour = useRef(asked?.date === date.date ? `${formatNumber(asked.hour)}:00` : '');
  useEffect(() => {
    if (sought === 'time') strip.current?.scrollTo();
  }, [sought]);
  return (
    <Column color="white" style={[styles.block, style]}>
      <Step isSought={sought === 'day'}>
        <Week data={bookingDateStadium.dates} date={view.date} onSelect={(day) => time.tapDay(day)} />
      </Step>
      <Step isSought={sought === 'time'}>
        {hasSlots ? (
          <HourBetween
            ref={strip}
            shownHour={shownHour}
            srcData={view.src_data}
            startTime={view.start_time}
            endTime={view.end_time}
            onStart={(slot) => time.tapStart(slot)}
            onEnd={(slot) => time.tapEnd(slot)}
          />
        ) : (
          view.isWaiting && <Skeleton width={686} height={116} />
        )}
      </Step>
      <Column style={styles.grounds}>
        <Step isSought={sought === 'ground'}>
          {view.hasFailed && (
            <FailureBar text="加载失败，点此重试" style={styles.failure} onRetry={() => time.refresh()} />
          )}
          {view.isWaiting ? (
            <GroundsWaiting />
          ) : (
            (!view.hasFailed || grounds.length > 0) && (
              <GroundListLine
                key={taken.length}
                data={grounds}
                text={view.tipText}
                isSelect={({ id }) => cart.selected(id)}
                isDisable={({ id }) => !engine.canBeOrdered(id)}
                getPrice={price}
                renderPrice={(one) => (isTaken(one) ? <Taken name={one.name} /> : undefined)}
                onAdd={(one) => booking.addGround(one)}
                onRemove={(one) => {
                  // The line begins anew, and another court comes under the finger.
                  if (isTaken(one)) raiseShield();
                  cart.removeByGround(one);
                }}
              />
            )
          )}
        </Step>
      </Column>
    </Column>
  );
});
