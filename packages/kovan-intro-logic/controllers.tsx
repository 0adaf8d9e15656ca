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
  /** No bar on the last step, whose tip offers the way out. */
  lastHide?: boolean;
  /** Where the tour can be closed: everywhere, or on its last step. */
  visibleClose?: boolean;
  finallyClosable?: boolean;
  closeText?: string;
  /** Closes the tour in place of the bar, by calling `close`. */
  onBeforeClose?: (isLast: boolean, close: () => void) => unknown;
  onClose?: () => unknown;
  /** Steps before the first one that is counted: they only lead on. */
  uncounted?: number;
  /** From this step on the bar stands at the top. */
  topFrom?: number;
  /** The step that says that a swipe turns them. */
  hintAt?: number;
}

const styles = createStyle({
  place: { position: 'absolute', left: 0, right: 0, paddingHorizontal: 24, gap: 24 },
  top: { top: 60 },
  bottom: { bottom: 80 },
  pager: { borderRadius: 24 },
  close: { position: 'absolute', left: 24 },
  hint: { position: 'absolute', right: 32, bottom: 128 },
});

const Turn = ({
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

/** Takes no press while a step is still on its way. */
const turn = (manage: IntroManage, way: 'prev' | 'next') => () => manage.isShown && manage[way]();

/** Moves a tour back and on, and ends it. */
const GuideBar = observer((props: GuideBarProps) => {
  const { manage, currentStep, stepLength, loop = false, lastHide = true, closeText = '退出' } = props;
  const { uncounted = 0, topFrom = Number.POSITIVE_INFINITY, onBeforeClose, onClose } = props;
  const isLast = currentStep === stepLength;
  const canClose = props.visibleClose || (props.finallyClosable && isLast) || manage.hasComeRound;
  useEffect(() => {
    const ends = [
      eventBus.on(EVENT_PREV, turn(manage, 'prev')),
      eventBus.on(EVENT_NEXT, turn(manage, 'next')),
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
          onPress={turn(manage, 'next')}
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
      {currentStep === props.hintAt && (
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
        <Turn
          name="arrow_left_"
          label="上一步"
          off={currentStep === 1 && !manage.hasComeRound}
          onPress={turn(manage, 'prev')}
        />
        <Box center height={88}>
          <Text size={36} color="white">
            {`${currentStep - uncounted}/${stepLength - uncounted}`}
          </Text>
        </Box>
        <Turn name="arrow_right_" label="下一步" off={isLast && !loop} onPress={turn(manage, 'next')} />
      </Box>
    </Box>
  );
});

/** For the option `controller` of a tour. */
export const guideControllerFn = (props: GuideBarProps) => <GuideBar {...props} />;

const ofPage = (own: Partial<GuideBarProps>) => (props: GuideBarProps) => (
  <GuideBar {...props} lastHide={false} visibleClose {...own} />
);
export const guideHomeControllerFn = ofPage({ uncounted: 1, topFrom: 4, hintAt: 2 });
export const guideClubControllerFn = ofPage({ topFrom: 4, hintAt: 1 });
export const guideStadiumControllerFn = guideClubControllerFn;
/** No bar: a tap anywhere ends the tour. */
export const guideMyControllerFn = ({ manage }: GuideBarProps) => (
  <Button accessibilityLabel="关闭" style={{ position: 'absolute', inset: 0 }} onPress={manage.stop} />
);

/** So far a finger has to go, in screen units. */
const farEnough = 60;

/** For the option `wrapper` of a tour: a swipe turns its steps. */
export function guideSwipeControllerFn(_: IntroManage, children: ReactNode) {
  return <Swipe>{children}</Swipe>;
}

/** A browser tells it of the finger only. */
const placeOf = ({ nativeEvent }: GestureResponderEvent) =>
  nativeEvent.changedTouches[0]?.pageX ?? nativeEvent.pageX;

function Swipe({ children }: { children: ReactNode }) {
  const from = useRef(0);
  const [touch] = useState(() => ({
    onTouchStart: (event: GestureResponderEvent) => {
      from.current = placeOf(event);
    },
    onTouchEnd: (event: GestureResponderEvent) => {
      const way = (placeOf(event) - from.current) / screenScale;
      if (Math.abs(way) >= farEnough) eventBus.emit(way > 0 ? EVENT_PREV : EVENT_NEXT);
    },
  }));
  return (
    <View style={{ position: 'absolute', inset: 0 }} pointerEvents="box-none" {...touch}>
      {children}
    </View>
  );
}
