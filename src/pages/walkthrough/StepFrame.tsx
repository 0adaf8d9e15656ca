import { Box } from 'kovan-component/Box';
import { type BarButton, ButtonBar } from 'kovan-component/ButtonBar';
import { Column } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { WebView } from 'kovan-component/webView';
import { Illustration } from 'kovan-icon/Illustration';
import { createStyle, getSize } from 'kovan-style/style';
import { type ReactNode, useRef, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { BackWrap } from '@/components/screen/header';

export interface StepFooter {
  /** The last one is the main button. */
  buttons: BarButton[];
  /** Hint that points at the main button. */
  tip?: string;
  /** Called once the text has been scrolled to its end, or immediately if all of it fits. */
  onRead?: () => void;
}

interface StepFrameProps extends StepFooter {
  /** URL of a web page to show instead of the children. */
  url?: string;
  onBack?: () => void;
  /** If true, the card is only as high as its text. Otherwise, it is as high as the screen allows. */
  isShort?: boolean;
  /** Replaces the picture of the robot. */
  picture?: ReactNode;
  children?: ReactNode;
}

const styles = createStyle({
  card: { flexShrink: 1, borderRadius: 32, overflow: 'hidden' },
  tall: { flexGrow: 1, maxHeight: 1240 },
  head: { flexShrink: 1, minHeight: 104, overflow: 'hidden' },
  back: { position: 'absolute', top: 8, left: 8 },
  text: { flexShrink: 1 },
  // In a short window, the picture of the robot shrinks to make room for the text.
  tallText: { flexGrow: 1, flexShrink: 0, flexBasis: 0, minHeight: 260 },
  words: { paddingHorizontal: 32, paddingTop: 40, paddingBottom: 32, gap: 32 },
  more: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 96, pointerEvents: 'none' },
  tip: { marginHorizontal: 32, marginBottom: 20, paddingVertical: 16, paddingHorizontal: 24 },
  arrow: {
    position: 'absolute',
    bottom: getSize(-10),
    width: 24,
    height: 24,
    transform: [{ rotate: '45deg' }],
  },
});

const fade = { colors: ['rgba(255,255,255,0)', '#fff'] };
const endTolerance = getSize(20);

/** Scrollable text whose lower edge fades out while there is more to read. */
function ScrollableText({
  isShort,
  onRead,
  children,
}: Pick<StepFrameProps, 'isShort' | 'onRead' | 'children'>) {
  const [hasMore, setMore] = useState(false);
  const size = useRef({ box: 0, text: 0, top: 0 }).current;
  const measure = (change: Partial<typeof size>) => {
    const { box, text, top } = Object.assign(size, change);
    if (!box || !text) return;
    const isAtEnd = box + top + endTolerance >= text;
    setMore(!isAtEnd);
    if (isAtEnd) onRead?.();
  };
  return (
    <View style={isShort ? styles.text : styles.tallText}>
      <ScrollView
        scrollEventThrottle={16}
        alwaysBounceVertical={false}
        contentContainerStyle={styles.words}
        onLayout={({ nativeEvent }) => measure({ box: nativeEvent.layout.height })}
        onContentSizeChange={(_, text) => measure({ text })}
        onScroll={({ nativeEvent }) => measure({ top: nativeEvent.contentOffset.y })}
      >
        {children}
      </ScrollView>
      {hasMore && <Box gradient={fade} style={styles.more} />}
    </View>
  );
}

const Tip = ({ text, isPair }: { text: string; isPair: boolean }) => (
  <Box centerH color="chosen" borderRadius={16} style={styles.tip} aria-live="polite">
    <Text size={26} lineHeight={38} color="brandText">
      {text}
    </Text>
    <Box color="chosen" style={[styles.arrow, { left: isPair ? '75%' : '48%' }]} />
  </Box>
);

/** The card for a step of a walkthrough: the robot, its text and the buttons. */
export const StepFrame = ({
  buttons,
  tip,
  onRead,
  onBack,
  url,
  isShort,
  picture,
  children,
}: StepFrameProps) => (
  <Column width={686} color="white" style={[styles.card, !isShort && styles.tall]}>
    <Column centerH bottom height={240} color="black" style={styles.head}>
      {picture ?? <Illustration name="robot" width={200} />}
      {onBack && <BackWrap onPress={onBack} style={styles.back} />}
    </Column>
    {url ? (
      <WebView url={url} onScrollToEnd={onRead} />
    ) : (
      <ScrollableText isShort={isShort} onRead={onRead}>
        {children}
      </ScrollableText>
    )}
    {tip ? <Tip text={tip} isPair={buttons.length > 1} /> : null}
    <ButtonBar buttons={buttons} />
  </Column>
);
