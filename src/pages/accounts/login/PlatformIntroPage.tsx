import { Card, Center, Column, Row } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { Pager } from 'kovan-component/tabs/Pager';
import { usePagerPosition } from 'kovan-component/tabs/usePagerPosition';
import { WebView } from 'kovan-component/webView';
import { rootStore } from 'kovan-state/rootStore';
import { colors } from 'kovan-style/colors';
import { getSize, styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useLayoutEffect, useState } from 'react';
import { Animated } from 'react-native';
import { StadiumEntryProcess, StadiumPlatformIntroduction } from '@/stores/agreements/venue';
import { leaveIntro } from './leaveIntro';

const tabs = [
  { title: '平台介绍', agreement: StadiumPlatformIntroduction },
  { title: '入驻流程', agreement: StadiumEntryProcess },
];

interface TitleProps {
  title: string;
  index: number;
  /** The pager's scroll position, in pages. Fractional between two pages. */
  scrollValue: Animated.Value;
  isShown: boolean;
  onPress: () => void;
}

/** Title of a tab. It grows and changes colour while its page scrolls into view. */
function Title({ title, index, scrollValue, isShown, onPress }: TitleProps) {
  const interpolate = <T extends string | number>(shown: T, other: T) =>
    scrollValue.interpolate({
      inputRange: [index - 1, index, index + 1],
      outputRange: [other, shown, other] as string[],
      extrapolate: 'clamp',
    });
  return (
    <Center flex height={88} accessibilityRole="tab" aria-selected={isShown} onPress={onPress}>
      <Animated.Text
        allowFontScaling={false}
        style={{
          fontSize: interpolate(getSize(32), getSize(28)),
          color: interpolate(colors.brand, colors.white50),
        }}
      >
        {title}
      </Animated.Text>
    </Center>
  );
}

/** Introduces the booking platform, and explains how a venue joins it. */
export default observer(() => {
  const { web } = rootStore;
  const [index, setIndex] = useState(0);
  const { scrollValue, onMove } = usePagerPosition();

  useLayoutEffect(() => {
    web.toastLoading();
    return web.closeLoading;
  }, []);

  const back = () => {
    leaveIntro();
    return true;
  };
  return (
    <SafeView back onBackPress={back}>
      <Row centerV accessibilityRole="tablist">
        {tabs.map(({ title }, at) => (
          <Title
            key={title}
            title={title}
            index={at}
            scrollValue={scrollValue}
            isShown={at === index}
            onPress={() => setIndex(at)}
          />
        ))}
        <Column width={2} height={25} color="#979797" style={{ position: 'absolute', left: '50%' }} />
      </Row>
      <Pager index={index} onIndexChange={setIndex} onMove={onMove}>
        {tabs.map(({ title, agreement }) => (
          <Card key={title} flex zeroMargin color="white" overflow="hidden" style={styles.mb16}>
            <WebView
              url={agreement.getUrl(1)}
              title={title}
              onLoadEnd={() => setTimeout(web.closeLoading, 300)}
            />
          </Card>
        ))}
      </Pager>
    </SafeView>
  );
});
