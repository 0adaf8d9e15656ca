import { Center } from 'kovan-component/layout';
import { usePalette } from 'kovan-component/palette';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { ScrollView } from 'react-native';
import type { GroundsProps } from './GroundList';
import { type Ground, GroundPriceItem } from './GroundPriceItem';

const styles = createStyle({
  line: { width: 686, height: 200, flexGrow: 0 },
  grounds: { paddingLeft: 16, gap: 16 },
});

/** A horizontally scrolling row of courts, or a placeholder message if there are none. */
export function GroundListLine<G extends Ground>({
  data = [],
  text = '无可用场地',
  ...itemProps
}: GroundsProps<G> & { text?: string }) {
  const { text2 } = usePalette();
  if (!data.length)
    return (
      <Center width={686} height={200}>
        <Text size={28} color={text2}>
          {text}
        </Text>
      </Center>
    );
  return (
    <ScrollView
      horizontal
      nestedScrollEnabled
      keyboardShouldPersistTaps="handled"
      style={styles.line}
      contentContainerStyle={styles.grounds}
    >
      {data.map((ground) => (
        <GroundPriceItem key={ground.id} {...itemProps} info={ground} />
      ))}
    </ScrollView>
  );
}
