import { rootStore } from 'kovan-state/rootStore';
import { isUploading, type ToastKind, toasts } from 'kovan-state/toast';
import { colors } from 'kovan-style/colors';
import { createStyle, getSize } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Animated, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Cover } from './Cover';
import { Cross, Tick } from './marks';
import { durations, glide, leaving, lessMotion } from './motion';
import { hasModal } from './overlay';
import { Spinner } from './Spinner';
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

interface Told {
  text: string;
  kind?: ToastKind;
}

/** Keeps what was told last until it has faded. */
function useDropped(told: Told | null) {
  const [progress] = useState(() => new Animated.Value(0));
  const [last, setLast] = useState(told);
  if (told && told !== last) setLast(told);
  const isShown = Boolean(told);
  useEffect(() => {
    const move = glide(progress, Number(isShown), isShown ? durations.toast : leaving(durations.toast));
    move.start(({ finished }) => finished && !isShown && setLast(null));
    return () => move.stop();
  }, [isShown, progress]);
  const translateY = progress.interpolate({
    inputRange: [0, 1],
    outputRange: [lessMotion() ? 0 : getSize(-32), 0],
  });
  return { last, moved: { opacity: progress, transform: [{ translateY }] } };
}

/** Keeps taps from the screen, but for the arrow in its header: an iPhone has no other key that leads back. */
const Shield = observer(() => {
  const { top } = useSafeAreaInsets();
  const side = getSize(88);
  if (hasModal()) return isUploading() ? null : <Cover />;
  if (toasts.loading?.isBlocking === 'change' || !rootStore.nav?.secondRoute) return <Cover />;
  return (
    <>
      <Cover style={{ top: top + side }} />
      <Cover style={{ left: side, height: top + side }} />
    </>
  );
});

/** One toast at a time, over the page's title. A text goes before a loading toast, which comes back after it. */
export const ToastHost = observer(() => {
  const { text, loading } = toasts;
  const { last, moved } = useDropped(text ?? loading);
  const { top } = useSafeAreaInsets();
  if (!last) return null;
  const [backgroundColor, mark] = marks[last.kind ?? 'loading'];
  return (
    <>
      {loading?.isBlocking && <Shield />}
      <Animated.View pointerEvents="none" style={[styles.place, { top: Math.max(top, getSize(4)) }, moved]}>
        <View
          key={last.kind}
          style={styles.box}
          accessible
          accessibilityRole={last.kind ? 'alert' : 'progressbar'}
          accessibilityLabel={last.kind ? undefined : last.text}
          accessibilityLiveRegion="polite"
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
