import { rootStore } from 'kovan-state/rootStore';
import { isUploading, type ToastKind, toasts } from 'kovan-state/toast';
import { colors } from 'kovan-style/colors';
import { createStyle, getSize } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Animated, Platform, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { announce } from './focus';
import { Cross, Tick } from './marks';
import { animateTo, durations, exitDuration, prefersReducedMotion } from './motion';
import { hasModal } from './overlay';
import { Spinner } from './Spinner';
import { TouchBlocker } from './TouchBlocker';
import { Text } from './text';

const styles = createStyle({
  place: { position: 'absolute', left: 32, right: 32, alignItems: 'center' },
  box: {
    maxWidth: '100%',
    minHeight: 88,
    paddingVertical: 16,
    paddingLeft: 20,
    paddingRight: 36,
    borderRadius: 44,
    borderWidth: 2,
    borderColor: '#707070',
    backgroundColor: colors.raisedDark,
    boxShadow: `0 ${getSize(16)}px ${getSize(48)}px rgba(0,0,0,0.32)`,
    flexDirection: 'row',
    alignItems: 'center',
  },
  mark: { width: 48, height: 48, borderRadius: 24, alignItems: 'center', justifyContent: 'center' },
  text: { flexShrink: 1, marginLeft: 20 },
  bang: { width: 4, height: 14, backgroundColor: colors.black },
  dot: { height: 4, marginTop: 4 },
});

const marks = {
  success: [colors.successDark, <Tick key="tick" size={24} />],
  fail: [colors.dangerDark, <Cross key="cross" size={26} />],
  info: [
    colors.infoDark,
    [<View key="bang" style={styles.bang} />, <View key="dot" style={[styles.bang, styles.dot]} />],
  ],
  loading: [undefined, <Spinner key="spinner" size={44} />],
} as const;

interface ShownToast {
  text: string;
  kind?: ToastKind;
}

/** Animates a toast in and out. `last` is the toast to draw: it stays set until the toast has faded out. */
function useToastMotion(toast: ShownToast | null) {
  const [progress] = useState(() => new Animated.Value(0));
  const [last, setLast] = useState(toast);
  if (toast && toast !== last) setLast(toast);
  const isShown = Boolean(toast);
  useEffect(() => {
    const move = animateTo(
      progress,
      Number(isShown),
      isShown ? durations.toast : exitDuration(durations.toast),
    );
    move.start(({ finished }) => finished && !isShown && setLast(null));
    return () => move.stop();
  }, [isShown, progress]);
  const translateY = progress.interpolate({
    inputRange: [0, 1],
    outputRange: [prefersReducedMotion() ? 0 : getSize(-32), 0],
  });
  return { last, animatedStyle: { opacity: progress, transform: [{ translateY }] } };
}

/**
 * Blocks taps while a blocking toast is shown, except on a dialog that is open during an upload.
 *
 * iPhones have no back key, so the header's back arrow can still be tapped, unless a change is being sent or
 * a dialog is open. A screen with unsaved edits ignores the arrow until the toast closes; during an upload,
 * it asks whether to leave.
 */
const LoadingBlocker = observer(() => {
  const { top } = useSafeAreaInsets();
  const side = getSize(88);
  if (hasModal()) return isUploading() ? null : <TouchBlocker />;
  if (toasts.loading?.isBlocking === 'change' || !rootStore.nav?.secondRoute) return <TouchBlocker />;
  return (
    <>
      <TouchBlocker style={{ top: top + side }} />
      <TouchBlocker style={{ left: side, height: top + side }} />
    </>
  );
});

/**
 * Shows one toast at a time, over the page's title. A text toast hides a loading toast, which reappears
 * afterwards.
 */
export const ToastHost = observer(() => {
  const { text, loading } = toasts;
  const { last, animatedStyle } = useToastMotion(text ?? loading);
  const { top } = useSafeAreaInsets();
  useEffect(() => {
    if (text) announce(text.text);
  }, [text]);
  if (!last) return null;
  const [backgroundColor, mark] = marks[last.kind ?? 'loading'];
  return (
    <>
      {loading?.isBlocking && <LoadingBlocker />}
      <Animated.View
        pointerEvents="none"
        style={[styles.place, { top: Math.max(top, getSize(4)) }, animatedStyle]}
      >
        <View
          key={last.kind}
          style={styles.box}
          accessible
          accessibilityRole={last.kind ? 'alert' : 'progressbar'}
          accessibilityLabel={last.kind ? undefined : last.text}
          // On phones, `announce` says the text.
          accessibilityLiveRegion={last.kind && Platform.OS !== 'web' ? 'none' : 'polite'}
        >
          <View style={[styles.mark, { backgroundColor }]}>{mark}</View>
          <Text size={30} lineHeight={42} bold={500} color="white" style={styles.text}>
            {last.text}
          </Text>
        </View>
      </Animated.View>
    </>
  );
});
