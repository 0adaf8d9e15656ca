import { Box } from 'kovan-component/Box';
import { DoubleTapGuard } from 'kovan-component/DoubleTapGuard';
import { inertIf, useFocusTrap } from 'kovan-component/focus';
import { durations, exitDuration } from 'kovan-component/motion';
import { blockTaps, Overlay } from 'kovan-component/overlay';
import { Backdrop } from 'kovan-component/palette';
import { usePopupMotion } from 'kovan-component/popupMotion';
import type { Rect } from 'kovan-component/rect';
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
import { IsHighlightCopy } from './Intro';
import type { IntroManage } from './IntroManage';
import { tipPlace, useControlPositions } from './places';
import type { IntroStepRecord } from './registry';
import { Tip } from './Tip';

const fill = StyleSheet.absoluteFill;
const dimmed80 = 'rgba(0,0,0,0.8)';
/** Space around a highlighted control, in screen units. */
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
  place: Rect;
  size: Size;
  onMask: () => unknown;
}

/**
 * A highlighted copy of a control. The copy itself doesn't react to taps: a tap calls `onContentPress`
 * instead. The copy has no access to the React contexts of the control's screen, apart from the background
 * colour.
 */
function Highlight({ manage, record, place: { left, top, width, height }, onMask }: PartProps) {
  const { touchable, onContentPress: given } = manage.opts;
  const onContentPress = touchable ? undefined : given;
  const press = () => {
    if (!onContentPress) return;
    onContentPress();
    onMask();
  };
  const background = record.isOnDark ? 'black' : 'white';
  return (
    <View
      style={[
        styles.light,
        { left: left - margin, top: top - margin, padding: margin, backgroundColor: colors[background] },
      ]}
    >
      <View style={{ width, height }} {...inertIf(true)} pointerEvents="none">
        <IsHighlightCopy value>
          <Backdrop color={background}>{record.html}</Backdrop>
        </IsHighlightCopy>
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

/**
 * The step's number. It overlaps the control's top left corner, or the top right one if there is no room on
 * the left.
 */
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

/**
 * The step's tip, above or below the highlighted control. It covers the control if there isn't enough room.
 */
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
      <Tip at={at} isBelow={isBelow} overlayWidth={size.width}>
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

function VisibleStep({ manage, places, size }: { manage: IntroManage; places: Rect[]; size: Size }) {
  const { opts, index, records } = manage;
  const view = useRef<View>(null);
  const { open, backdropStyle } = usePopupMotion('fade');
  const label = '使用提示';
  useFocusTrap(view, label);
  useEffect(manage.show, []);
  useLayoutEffect(
    () => () => blockTaps({ backgroundColor: dimmed80, duration: exitDuration(durations.dialog) }),
    [],
  );
  const onMask = () => {
    if (opts.autoPlay) return;
    if (!opts.showContent) manage.next(opts.canStop);
    else if (opts.maskClosable) manage.stop();
  };
  return (
    <View ref={view} style={fill} role="dialog" aria-label={label} aria-modal accessibilityViewIsModal>
      <Animated.View style={[fill, backdropStyle]}>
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
            <Backdrop key={at} color="black">
              <Highlight {...part} />
              {opts.showStepNumber && <Badge {...part} count={index + 1} />}
              {opts.showContent && opts.showTooltip && <Tooltip {...part} />}
            </Backdrop>
          );
        })}
        {opts.controller?.({ currentStep: index + 1, stepLength: manage.stepLength, manage })}
      </Animated.View>
      {!open && <DoubleTapGuard />}
    </View>
  );
}

/** One step of the tour. Shows nothing until its controls have stopped moving. */
function Step({ manage }: { manage: IntroManage }) {
  const view = useRef<View>(null);
  const [size, setSize] = useState<Size>({ width: 0, height: 0 });
  const places = useControlPositions(view, size.width, manage);
  const onBack = () => {
    const { hasBegun } = manage;
    if (hasBegun) manage.stop();
    else manage.interrupt();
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
      {places && <VisibleStep manage={manage} places={places} size={size} />}
    </View>
  );
  return (
    <Overlay isModal={Boolean(places)} onBack={onBack} onLeave={manage.interrupt}>
      {manage.opts.wrapper?.(manage, step) ?? step}
    </Overlay>
  );
}

/** The overlay above the app during a tour. */
export const IntroModal = observer(({ manage }: { manage: IntroManage }) => (
  <Step key={manage.stepStarts} manage={manage} />
));
