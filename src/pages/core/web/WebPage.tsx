/*
 * Shows the page at `url` in a `WebScreen` and adds what the route and its parameters ask for: a
 * floating back arrow, a card around the page, the time of consent or a button at the bottom. One
 * component serves all the web routes, so a change here has to be checked against each route name.
 * It keeps no state of its own.
 */
import { Button } from 'kovan-component/Box';
import { BrandButton } from 'kovan-component/button';
import { Card } from 'kovan-component/layout';
import { Icons } from 'kovan-icon/Icons';
import { getParams } from 'kovan-state/params';
import { colors } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { DoubleReadAt, ReadAt } from '@/components/agreement/ReadAt';
import { asFunction, WebScreen } from '@/components/web/WebScreen';
import type { WebProps } from './params';

/** The back arrow floats over the web page, just below the status bar. */
const styles = createStyle({
  over: { height: 0, zIndex: 9999 },
  back: { position: 'absolute', left: 0, top: 0 },
});

/**
 * Used as `renderFrame` for `WebTranslucent`: it receives the rendered page and returns it inside
 * a card, whose hidden overflow cuts the page off at the card's edges.
 */
const card = (page: ReactNode) => (
  <Card flex zeroMargin color="white" overflow="hidden">
    {page}
  </Card>
);

/** Shows a web page. The route's name, such as `WebWhite`, decides how the screen looks. */
export default function WebPage({ navigation, route }: WebProps) {
  const params = getParams({ route });
  // `bottomBtnCallback` may be a string if a link opened the screen, so it goes through
  // `asFunction` before the button gets it.
  const { url = '', title, isAgree, info, doubleAgree, bottomBtnText, bottomBtnCallback, onBack } = params;
  // Only these two routes get the floating arrow, the bottom button and the double consent time.
  // On `WebWhite`, for example, `onBack` and `bottomBtnText` add nothing, and `doubleAgree` still
  // leads to the plain `ReadAt`.
  const isDark = route.name === 'Web' || route.name === 'WebEmptyHeader';
  const ConsentTime = isDark && doubleAgree ? DoubleReadAt : ReadAt;
  return (
    <WebScreen
      navigation={navigation}
      route={route}
      url={url}
      title={title}
      color={route.name === 'WebWhite' ? colors.bg : undefined}
      header={
        isDark &&
        onBack && (
          <View style={styles.over}>
            <Button
              center
              width={100}
              height={120}
              style={styles.back}
              accessibilityLabel="返回"
              onPress={navigation.goBack}
            >
              <Icons name="arrow_left" size={52} color="#212121" />
            </Button>
          </View>
        )
      }
      renderFrame={route.name === 'WebTranslucent' ? card : undefined}
      footer={
        <>
          {isAgree && <ConsentTime {...params} info={info} />}
          {isDark && bottomBtnText && (
            <BrandButton
              height={100}
              borderRadius={24}
              textColor="#423E3C"
              style={styles.mtb16}
              onPress={asFunction(bottomBtnCallback)}
            >
              {bottomBtnText}
            </BrandButton>
          )}
        </>
      }
    />
  );
}
