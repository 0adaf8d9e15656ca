import { BottomBar } from 'kovan-component/BottomBar';
import { Box } from 'kovan-component/Box';
import { Card, Column, Row } from 'kovan-component/layout';
import type { SafeViewHandle } from 'kovan-component/SafeView';
import { touch } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { Checkbox } from 'kovan-component/toggles';
import { Art } from 'kovan-icon/Art';
import { isApproved } from 'kovan-stadium/venue/complete';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { createStyle } from 'kovan-style/style';
import { log } from 'kovan-util/actionLog';
import { useRef, useState } from 'react';
import type { View } from 'react-native';
import { CardPage } from '@/components/form/FormPage';
import { useWayBack } from '@/components/screen/useWayBack';
import { actionOf } from '@/components/web/WebScreen';
import { type OpenedFeature, openedFeatures } from './openedFeatures';

export interface FeaturesParams {
  /** 1: only to look at. A link gives it as a text. */
  optType?: number | string;
  /** Runs before the home opens. */
  callback?: unknown;
}

const styles = createStyle({
  head: { paddingHorizontal: 32, paddingTop: 24, gap: 16 },
  card: { paddingHorizontal: 32, paddingVertical: 24 },
  lines: { gap: 28, paddingTop: 16 },
  read: { alignSelf: 'flex-end', paddingLeft: 24, gap: 12 },
});

interface FeatureProps {
  feature: OpenedFeature;
  isRead: boolean;
  onRead?: () => void;
}

const Feature = ({ feature: { title, lines }, isRead, onRead }: FeatureProps) => (
  <Card color="white" style={styles.card}>
    <Text bold role="heading" size={36} lineHeight={52} color="black">
      {title}
    </Text>
    <Column style={styles.lines}>
      {lines.map(([heading, text]) => (
        <Text key={text} size={28} lineHeight={44} color="text2">
          {heading && (
            <Text bold color="brandText">
              {heading}
            </Text>
          )}
          {text}
        </Text>
      ))}
    </Column>
    {onRead && (
      <Row
        centerV
        style={[touch, styles.read]}
        accessibilityRole="checkbox"
        aria-checked={isRead}
        accessibilityLabel={`${title}，已阅读`}
        onPress={onRead}
      >
        <Checkbox enable={isRead} />
        <Text size={28} color="black">
          已阅读
        </Text>
      </Row>
    )}
  </Card>
);

/** What is open to a venue now, to be read card by card before its home opens. */
export default function OpenedFeaturesPage(screen: ScreenProps<'ApplyCheckSuccessOpenedActionPage'>) {
  const { optType, callback } = getParams(screen);
  const isForLooking = Number(optType) === 1;
  const [read, setRead] = useState<string[]>([]);
  const unread = isForLooking ? undefined : openedFeatures.find(({ title }) => !read.includes(title));
  const page = useRef<SafeViewHandle>(null);
  const unreadCard = useRef<View>(null);
  const { nav, stadium } = rootStore;
  // Only the button leads on.
  useWayBack(screen.navigation, isForLooking ? undefined : () => {});

  const missing = unread && `“${unread.title}”未阅读`;
  const toggle = (title: string) =>
    setRead((before) =>
      before.includes(title) ? before.filter((one) => one !== title) : [...before, title],
    );

  function leadToUnread() {
    toastInfo(missing!);
    if (unreadCard.current) page.current?.scrollToNode(unreadCard.current);
  }

  function goOn() {
    log({ path: ['管理功能', '进入首页'] });
    actionOf(callback)?.();
    if (isApproved(stadium.info)) nav.navigate('HomeTab');
    else nav.reset('IntroIndexUnEntryPage');
  }

  return (
    <CardPage
      ref={page}
      onBackPress={isForLooking ? undefined : () => true}
      bottomBar={
        <BottomBar
          text={isForLooking ? '知道了' : '知道了，进入我的场馆'}
          missing={missing}
          onMissing={leadToUnread}
          onPress={isForLooking ? screen.navigation.goBack : goOn}
        />
      }
    >
      <Row centerV style={styles.head}>
        <Art name="robot" width={144} />
        <Text bold role="heading" size={48} lineHeight={64} color="white" style={styles.flex}>
          功能已开放
        </Text>
      </Row>
      {openedFeatures.map((feature) => (
        <Box key={feature.title} innerRef={feature === unread ? unreadCard : undefined}>
          <Feature
            feature={feature}
            isRead={read.includes(feature.title)}
            onRead={isForLooking ? undefined : () => toggle(feature.title)}
          />
        </Box>
      ))}
    </CardPage>
  );
}
