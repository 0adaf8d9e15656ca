import { BottomBar } from 'kovan-component/BottomBar';
import { Box } from 'kovan-component/Box';
import { Card, Column, Row } from 'kovan-component/layout';
import type { SafeViewHandle } from 'kovan-component/SafeView';
import { touch } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { Checkbox } from 'kovan-component/toggles';
import { Illustration } from 'kovan-icon/Illustration';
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
import { useOnGoBack } from '@/components/screen/useOnGoBack';
import { asFunction } from '@/components/web/WebScreen';
import { type OpenedFeature, openedFeatures } from './openedFeatures';

export interface FeaturesParams {
  /**
   * If 1 (the string "1" in a link), the manager can just read the page and go back, without ticking
   * anything.
   */
  optType?: number | string;
  /** Function to call before the home screen opens. Any other value, for example from a link, is ignored. */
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

/**
 * Lists the features that are now available to the venue. The manager has to mark each card as read before
 * the home screen opens.
 */
export default function OpenedFeaturesPage(screen: ScreenProps<'ApplyCheckSuccessOpenedActionPage'>) {
  const { optType, callback } = getParams(screen);
  const isReadOnly = Number(optType) === 1;
  const [read, setRead] = useState<string[]>([]);
  const unread = isReadOnly ? undefined : openedFeatures.find(({ title }) => !read.includes(title));
  const page = useRef<SafeViewHandle>(null);
  const unreadCard = useRef<View>(null);
  const { nav, stadium } = rootStore;
  // The manager has to leave the page with its button, so going back does nothing. If the page is only for
  // information, going back works as usual.
  useOnGoBack(screen.navigation, isReadOnly ? undefined : () => {});

  const missing = unread && `“${unread.title}”未阅读`;
  const toggle = (title: string) =>
    setRead((before) =>
      before.includes(title) ? before.filter((one) => one !== title) : [...before, title],
    );

  function scrollToUnread() {
    toastInfo(missing!);
    if (unreadCard.current) page.current?.scrollToNode(unreadCard.current);
  }

  function enterHome() {
    log({ path: ['管理功能', '进入首页'] });
    asFunction(callback)?.();
    if (isApproved(stadium.info)) nav.navigate('HomeTab');
    else nav.reset('IntroIndexUnEntryPage');
  }

  return (
    <CardPage
      ref={page}
      onBackPress={isReadOnly ? undefined : () => true}
      bottomBar={
        <BottomBar
          text={isReadOnly ? '知道了' : '知道了，进入我的场馆'}
          missing={missing}
          onMissing={scrollToUnread}
          onPress={isReadOnly ? screen.navigation.goBack : enterHome}
        />
      }
    >
      <Row centerV style={styles.head}>
        <Illustration name="robot" width={144} />
        <Text bold role="heading" size={48} lineHeight={64} color="white" style={styles.flex}>
          功能已开放
        </Text>
      </Row>
      {openedFeatures.map((feature) => (
        <Box key={feature.title} innerRef={feature === unread ? unreadCard : undefined}>
          <Feature
            feature={feature}
            isRead={read.includes(feature.title)}
            onRead={isReadOnly ? undefined : () => toggle(feature.title)}
          />
        </Box>
      ))}
    </CardPage>
  );
}
