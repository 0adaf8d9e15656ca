import { Box, Button } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { type GlyphName, Icons } from 'kovan-icon/Icons';
import { createStyle } from 'kovan-style/style';
import { screenScale } from 'kovan-style/units';
import { eventBus } from 'kovan-util/eventBus';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { type GestureResponderEvent, View } from 'react-native';
import type { ControllerStep, IntroManage } from './IntroManage';

export const EVENT_PREV = 'intro_guide_prev';
export const EVENT_NEXT = 'intro_guide_next';

export interface GuideBarProps extends ControllerStep {
  loop?: boolean;
  /** Hides the bar on the last step, where a tap on the tip ends the tour. Defaults to true. */
  lastHide?: boolean;
  /** Shows the close button on every step; `finallyClosable` shows it only on the last one. */
  visibleClose?: boolean;
  finallyClosable?: boolean;
  closeText?: string;
  /** Called when the close button is tapped. The tour doesn't end until `close` is called. */
  onBeforeClose?: (isLast: boolean, close: () => void) => unknown;
  onClose?: () => unknown;
  /**
   * Number of steps at the start of the tour that the bar leaves out of its count. They show only a button to
   * continue.
   */
  uncounted?: number;
  /** The first step, counting from 1, that shows the bar at the top of the screen instead of the bottom. */
  topFrom?: number;
  /** The step, counting from 1, that also shows a hint about swiping. */
  swipeHintStep?: number;
}

const styles = createStyle({
  place: { position: 'absolute', left: 0, right: 0, paddingHorizontal: 24, gap: 24 },
  top: { top: 60 },
  bottom: { bottom: 80 },
  pager: { borderRadius: 24 },
  close: { position: 'absolute', left: 24 },
  hint: { position: 'absolute', right: 32, bottom: 128 },
});

const StepButton = ({
  name,
  label,
  off,
  onPress,
}: {
  name: GlyphName;
  label: string;
  off: boolean;
  onPress: () => void;
}) => (
  <Button center width={88} height={88} accessibilityLabel={label} disabled={off} onPress={onPress}>
    <Icons name={name} size={28} color={off ? 'hint' : 'white'} />
  </Button>
);

/** Returns a callback that moves the tour by one step. It does nothing until the current step is visible. */
const stepHandler = (manage: IntroManage, direction: 'prev' | 'next') => () =>
  manage.isShown && manage[direction]();

/** The bar for moving through a tour and closing it. */
const GuideBar = observer((props: GuideBarProps) => {
  const { manage, currentStep, stepLength, loop = false, lastHide = true, closeText = '退出' } = props;
  const { uncounted = 0, topFrom = Number.POSITIVE_INFINITY, onBeforeClose, onClose } = props;
  const isLast = currentStep === stepLength;
  const canClose = props.visibleClose || (props.finallyClosable && isLast) || manage.hasLooped;
  useEffect(() => {
    const ends = [
      eventBus.on(EVENT_PREV, stepHandler(manage, 'prev')),
      eventBus.on(EVENT_NEXT, stepHandler(manage, 'next')),
    ];
    return () => {
      for (const end of ends) end();
    };
  }, [manage]);
  if (isLast && lastHide) return null;

  if (currentStep <= uncounted)
    return (
      <Box row center style={[styles.place, styles.bottom]}>
        <Button
          center
          width={230}
          height={88}
          color="brand"
          style={styles.pager}
          onPress={stepHandler(manage, 'next')}
        >
          <Text bold size={34} color="black">
            继续
          </Text>
        </Button>
      </Box>
    );

  const end = () => {
    manage.stop();
    onClose?.();
  };
  return (
    <Box row center style={[styles.place, currentStep >= topFrom ? styles.top : styles.bottom]}>
      {currentStep === props.swipeHintStep && (
        <Text size={40} color="brand" style={styles.hint}>
          左右滑动换页
        </Text>
      )}
      {canClose && (
        <Button
          center
          width={147}
          height={88}
          color="black50"
          style={[styles.pager, styles.close]}
          onPress={() => (onBeforeClose ? onBeforeClose(isLast, end) : end())}
        >
          <Text size={34} color="white">
            {closeText}
          </Text>
        </Button>
      )}
      <Box row spread width={360} color="black50" style={styles.pager}>
        <StepButton
          name="arrow_left_"
          label="上一步"
          off={currentStep === 1 && !manage.hasLooped}
          onPress={stepHandler(manage, 'prev')}
        />
        <Box center height={88}>
          <Text size={36} color="white">
            {`${currentStep - uncounted}/${stepLength - uncounted}`}
          </Text>
        </Box>
        <StepButton
          name="arrow_right_"
          label="下一步"
          off={isLast && !loop}
          onPress={stepHandler(manage, 'next')}
        />
      </Box>
    </Box>
  );
});

/** Pass this as the `controller` option of a tour. */
export const guideControllerFn = (props: GuideBarProps) => <GuideBar {...props} />;

const pageController = (overrides: Partial<GuideBarProps>) => (props: GuideBarProps) => (
  <GuideBar {...props} lastHide={false} visibleClose {...overrides} />
);
export const guideHomeControllerFn = pageController({ uncounted: 1, topFrom: 4, swipeHintStep: 2 });
export const guideClubControllerFn = pageController({ topFrom: 4, swipeHintStep: 1 });
export const guideStadiumControllerFn = guideClubControllerFn;
/** A controller without a bar: a tap anywhere ends the tour. */
export const guideMyControllerFn = ({ manage }: GuideBarProps) => (
  <Button accessibilityLabel="关闭" style={{ position: 'absolute', inset: 0 }} onPress={manage.stop} />
);

/** Minimum length of a swipe, in screen units. */
const minSwipe = 60;

/** Pass this as the `wrapper` option of a tour to let the user swipe between steps. */
export function guideSwipeControllerFn(_: IntroManage, children: ReactNode) {
  return <Swipe>{children}</Swipe>;
}

/** Returns the touch's horizontal position. Browsers report it only in `changedTouches`. */
const touchX = ({ nativeEvent }: GestureResponderEvent) =>
  nativeEvent.changedTouches[0]?.pageX ?? nativeEvent.pageX;

function Swipe({ children }: { children: ReactNode }) {
  const from = useRef(0);
  const [touch] = useState(() => ({
    onTouchStart: (event: GestureResponderEvent) => {
      from.current = touchX(event);
    },
    onTouchEnd: (event: GestureResponderEvent) => {
      const distance = (touchX(event) - from.current) / screenScale;
      if (Math.abs(distance) >= minSwipe) eventBus.emit(distance > 0 ? EVENT_PREV : EVENT_NEXT);
    },
  }));
  return (
    <View style={{ position: 'absolute', inset: 0 }} pointerEvents="box-none" {...touch}>
      {children}
    </View>
  );
}
