import { Column, Positioned, Row } from 'kovan-component/layout';
import { blockTaps } from 'kovan-component/overlay';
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
import { useNow } from '@/components/screen/useNow';
import type { GroundRecord } from '@/stores/venue/ground';
import type { CourtChoice, Missing } from './CourtChoice';

const styles = createStyle({
  // Keep the same height in every state, so that the form below doesn't move under the finger.
  block: { minHeight: 484, paddingHorizontal: 32, paddingBottom: 24 },
  grounds: { marginTop: 24 },
  waiting: { paddingLeft: 16, gap: 16 },
  failure: { borderRadius: 16, marginBottom: 8 },
  frame: { inset: getSize(-8), borderWidth: 4 },
});

/**
 * A section of the picker, in a frame if something is missing there. The page also scrolls up to the picker,
 * but on a tall screen there may be nothing to scroll.
 */
const Section = ({ isHighlighted, children }: { isHighlighted: boolean; children: ReactNode }) => (
  <Column>
    {children}
    {isHighlighted && (
      <Positioned pointerEvents="none" borderRadius={24} bcolor="brandText" style={styles.frame} />
    )}
  </Column>
);

const GroundsSkeleton = () => (
  <Row height={200} style={styles.waiting}>
    {[0, 1, 2, 3].map((index) => (
      <Skeleton key={index} {...groundSize} />
    ))}
  </Row>
);

const TakenLabel = ({ name }: { name: string }) => (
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

interface CourtPickerProps {
  booking: CourtChoice;
  highlight?: Missing['place'];
  /** Style of the whole block, whose content is 686 design units wide. */
  style?: StyleProp<ViewStyle>;
}

/** Lets the manager choose a day, a start and end time, and courts that are free then. */
export const CourtPicker = observer(({ booking, highlight, style }: CourtPickerProps) => {
  // Redraw every minute: the time strip marks the hours that have passed.
  useNow();
  const { cart, ground, bookingDateStadium } = rootStore;
  const { time } = booking;
  const { engine, view } = time;
  const price = ({ id }: GroundRecord) => {
    const fee = engine.getGroundPrice(id);
    return fee === '-' ? fee : toYuanWithFen(fee);
  };
  const { taken } = booking;
  const isTaken = ({ id }: GroundRecord) => taken.some((one) => one.id === id);
  // Chosen courts that someone else has booked in the meantime come first, because the manager has to
  // deselect them. The number of these courts is the list's `key`: when it changes, the list scrolls back to
  // its start.
  const grounds = ground.list.data
    .filter((one) => booking.isListed(one))
    .sort((one, other) => Number(isTaken(other)) - Number(isTaken(one)));
  // Hide the time strip after a failed load: the day still has slots, but they would all look taken.
  const hasSlots = view.src_data.length > 0 && view.hour_state !== STATE_FAILED;
  const timeStrip = useRef<HourBetweenHandle>(null);
  const { lastLookup, date } = bookingDateStadium;
  // If this day was looked up on the home screen, the time strip starts at the hour looked up there.
  const shownHour = useRef(lastLookup?.date === date.date ? `${formatNumber(lastLookup.hour)}:00` : '');
  useEffect(() => {
    if (highlight === 'time') timeStrip.current?.scrollTo();
  }, [highlight]);
  return (
    <Column color="white" style={[styles.block, style]}>
      <Section isHighlighted={highlight === 'day'}>
        <Week data={bookingDateStadium.dates} date={view.date} onSelect={(day) => time.tapDay(day)} />
      </Section>
      <Section isHighlighted={highlight === 'time'}>
        {hasSlots ? (
          <HourBetween
            ref={timeStrip}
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
      </Section>
      <Column style={styles.grounds}>
        <Section isHighlighted={highlight === 'ground'}>
          {view.hasFailed && (
            <FailureBar text="加载失败，点此重试" style={styles.failure} onRetry={() => time.refresh()} />
          )}
          {view.isWaiting ? (
            <GroundsSkeleton />
          ) : (
            (!view.hasFailed || grounds.length > 0) && (
              <GroundListLine
                key={taken.length}
                data={grounds}
                text={view.tipText}
                isSelect={({ id }) => cart.selected(id)}
                isDisable={({ id }) => !engine.canBeOrdered(id)}
                getPrice={price}
                renderPrice={(one) => (isTaken(one) ? <TakenLabel name={one.name} /> : undefined)}
                onAdd={(one) => booking.addGround(one)}
                onRemove={(one) => {
                  // Removing a taken court scrolls the list back to its start. Ignore a second tap, because
                  // another court is then under the finger.
                  if (isTaken(one)) blockTaps();
                  cart.removeByGround(one);
                }}
              />
            )
          )}
        </Section>
      </Column>
    </Column>
  );
});
