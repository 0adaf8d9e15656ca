import { Box } from 'kovan-component/Box';
import { Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import type { TipKey } from '@/stores/club/club';

const styles = createStyle({
  tip: { minHeight: 88, marginHorizontal: 32, paddingHorizontal: 24, paddingVertical: 12, gap: 16 },
});

/**
 * A hint above a page's button. A tap hides it until the page is opened again; after three taps it stays
 * hidden for the venue.
 */
export const BottomTip = observer(({ name, text }: { name: TipKey; text: string }) => {
  const { club } = rootStore;
  const [isClosed, setClosed] = useState(false);
  if (isClosed || !club.isBottomTipShow(name)) return null;
  const close = () => {
    club.addBottomTipCount(name);
    setClosed(true);
  };
  return (
    <Row
      centerV
      color="chosen"
      borderRadius={44}
      accessibilityLabel={`${text}，关闭`}
      style={styles.tip}
      onPress={close}
    >
      <Box flex>
        <Text size={28} lineHeight={40} color="brandText">
          {text}
        </Text>
      </Box>
      <Icons name="close" size={28} color="brandText" />
    </Row>
  );
});
