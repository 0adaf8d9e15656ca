import { Card, Flex } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';
import { ScrollView } from 'react-native';

/**
 * Page with a legal text that is built into the app. Shown on a card by default; with `sheet`, it fills the
 * page.
 */
export function FixedText({ text, sheet }: { text: string; sheet?: boolean }) {
  const scrolled = (
    <ScrollView tabIndex={0} showsHorizontalScrollIndicator={false} contentContainerStyle={styles.p32}>
      <Text selectable size={24} lineHeight={42} color="text2">
        {text}
      </Text>
    </ScrollView>
  );
  return (
    <SafeView>
      {sheet ? (
        <Flex color="bg">{scrolled}</Flex>
      ) : (
        <Card flex color="white" overflow="hidden" style={styles.mtb16}>
          {scrolled}
        </Card>
      )}
    </SafeView>
  );
}
