import { Box } from 'kovan-component/Box';
import { covered, useHeldFocus } from 'kovan-component/focus';
import { Ground } from 'kovan-component/ground';
import { durations, leaving } from 'kovan-component/motion';
import { Overlay, raiseShield } from 'kovan-component/overlay';
import type { Place } from 'kovan-component/place';
import { usePopupMotion } from 'kovan-component/popupMotion';
import { SecondTap } from 'kovan-component/SecondTap';
import { Text } from 'kovan-component/text';
import { colors } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import {
  cloneElement,
  isValidElement,
  type ReactElement,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { Animated, Pressable, StyleSheet, View } from 'react-native';
import { IsCopy } from './Intro';
import type { IntroManage } from './IntroManage';
import { tipPlace, usePlaces } from './places';
import type { IntroStepRecord } from './registry';
import { Tip } from './Tip';

const fill = StyleSheet.absoluteFill;
const dimmed80 = 'rgba(0,0,0,0.8)';
/** Around what is lit, in screen units. */
const margin = 4;

const styles = createStyle({
  light: { position: 'absolute', borderRadius: 12, overflow: 'hidden' },
  badge: { position: 'absolute', borderWidth: 4, borderRadius: 24 },
});

interface Size {
  width: number;
  height: number;
}

interface PartProps {
  manage: IntroManage;
  record: IntroStepRecord;
  place: Place;
  size: Size;
  onMask: () => unknown;
}

/** The copy of a control takes no taps of its own. Contexts of its screen don't reach it, but for the ground. */
function Light({ manage, record, place: { left, top, width, height }, onMask }: PartProps) {
  const { touchable, onContentPress: given } = manage.opts;
  const onContentPress = touchable ? undefined : given;
  const press = () => {
    if (!onContentPress) return;
    onContentPress();
    onMask();
  };
  const ground = record.isOnDark ? 'black' : 'white';
  return (
    <View
      style={[
        styles.light,
        { left: left - margin, top: top - margin, padding: margin, backgroundColor: colors[ground] },
      ]}
    >
      <View style={{ width, height }} {...covered(true)} pointerEvents="none">
        <IsCopy value>
          <Ground color={ground}>{record.html}</Ground>
        </IsCopy>
      </View>
      {record.wrapperInnerElement}
      <Pressable
        accessibilityRole={onContentPress ? 'button' : 'image'}
        accessibilityLabel={record.label}
        style={fill}
        onPress={press}
      />
    </View>
  );
}

/** Half over the upper left corner of what is lit, or at its right where there is no room. */
function Badge({
  place: { left, top, width },
  size,
  count,
}: Pick<PartProps, 'place' | 'size'> & { count: number }) {
  const radius = 12;
  const at = left < radius ? Math.min(left + width - radius, size.width - 2 * radius) : left - radius;
  return (
    <Box
      center
      width={48}
      height={48}
      color="info"
      bcolor="white"
      style={[styles.badge, { left: at, top: top - radius }]}
    >
      <Text bold size={26} color="white">
        {count}
      </Text>
    </Box>
  );
}

/** Beside what it speaks of, and over it where it needs more room than there is. */
const Tooltip = observer(({ manage, record, place, size }: PartProps) => {
  const { opts, hasTip } = manage;
  if (!hasTip) return null;
  const { content } = record;
  const { isBelow, offset } = tipPlace(place, size.height, record.direction);
  const press = () => {
    if (!opts.contentTouchable) return;
    opts.onTipPress?.();
    manage.next(true);
  };
  const at = place.left + place.width / 2;
  const body =
    typeof content === 'string' ? (
      <Tip at={at} isBelow={isBelow} room={size.width}>
        {content}
      </Tip>
    ) : isValidElement(content) ? (
      cloneElement(content as ReactElement<{ manage?: IntroManage }>, { manage })
    ) : null;
  return (
    <View pointerEvents="box-none" style={[fill, { flexDirection: isBelow ? 'column' : 'column-reverse' }]}>
      <View pointerEvents="none" style={{ height: offset + margin, flexShrink: 1 }} />
      <Pressable
        accessible={opts.contentTouchable}
        accessibilityRole={opts.contentTouchable ? 'button' : undefined}
        onPress={press}
      >
        {opts.contentRender?.(content, manage.index + 1) ?? <View style={record.tooltipStyle}>{body}</View>}
      </Pressable>
    </View>
  );
});

function Shown({ manage, places, size }: { manage: IntroManage; places: Place[]; size: Size }) {
  const { opts, index, records } = manage;
  const view = useRef<View>(null);
  const { open, dimmed } = usePopupMotion('fade');
  useHeldFocus(view);
  useEffect(manage.show, []);
  useLayoutEffect(
    () => () => raiseShield({ backgroundColor: dimmed80, duration: leaving(durations.dialog) }),
    [],
  );
  const onMask = () => {
    if (opts.autoPlay) return;
    if (!opts.showContent) manage.next(opts.canStop);
    else if (opts.maskClosable) manage.stop();
  };
  return (
    <View ref={view} style={fill} role="dialog" aria-label="使用提示" aria-modal accessibilityViewIsModal>
      <Animated.View style={[fill, dimmed]}>
        <Pressable
          accessible={false}
          tabIndex={-1}
          style={[fill, { backgroundColor: dimmed80 }, opts.maskStyle]}
          onPress={onMask}
        />
        {places.map((place, at) => {
          const record = records[at];
          if (!record) return null;
          const part = { manage, record, place, size, onMask };
          return (
            <Ground key={at} color="black">
              <Light {...part} />
              {opts.showStepNumber && <Badge {...part} count={index + 1} />}
              {opts.showContent && opts.showTooltip && <Tooltip {...part} />}
            </Ground>
          );
        })}
        {opts.controller?.({ currentStep: index + 1, stepLength: manage.stepLength, manage })}
      </Animated.View>
      {!open && <SecondTap />}
    </View>
  );
}

/** One step. Until its controls rest, the screen beneath stays as it is. */
function Step({ manage }: { manage: IntroManage }) {
  const view = useRef<View>(null);
  const [size, setSize] = useState<Size>({ width: 0, height: 0 });
  const places = usePlaces(view, size.width, manage);
  const onBack = () => {
    const { hasBegun } = manage;
    if (hasBegun) manage.stop();
    else manage.cut();
    return hasBegun;
  };
  const step = (
    <View
      ref={view}
      collapsable={false}
      style={fill}
      pointerEvents="box-none"
      onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}
    >
      {places && <Shown manage={manage} places={places} size={size} />}
    </View>
  );
  return (
    <Overlay isModal={Boolean(places)} onBack={onBack} onLeave={manage.cut}>
      {manage.opts.wrapper?.(manage, step) ?? step}
    </Overlay>
  );
}

/** What lies over the app while a tour plays. */
export const IntroModal = observer(({ manage }: { manage: IntroManage }) => (
  <Step key={manage.turn} manage={manage} />
));
