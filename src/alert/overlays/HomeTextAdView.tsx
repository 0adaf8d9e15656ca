import { DialogCenter } from 'kovan-component/dialog';
import { DialogFooterButtons } from 'kovan-component/dialogFooter';
import { Card } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { ScrollView } from 'react-native';
import { useHomeDialog } from './useHomeDialog';

interface TextAd {
  name: string;
  title?: string;
  content: string;
  [more: string]: unknown;
}

const styles = createStyle({
  title: { marginTop: 55, marginBottom: 48, marginHorizontal: 32 },
  text: { maxHeight: 500, flexGrow: 0, marginBottom: 60, paddingHorizontal: 32 },
});

/** An advertisement in words. */
export default function HomeTextAdView() {
  const { visible, entry, closeWithCheck } = useHomeDialog<TextAd>('HomeTextAd');
  return (
    <DialogCenter visible={visible} width={630} height={880} padding={0} onCancel={closeWithCheck}>
      <Card zeroMargin width={630} borderRadius={24} color="white" overflow="hidden">
        <Text center bold size={32} lineHeight={40} color="black" style={styles.title}>
          {entry?.title}
        </Text>
        <ScrollView tabIndex={0} style={styles.text}>
          <Text size={28} lineHeight={40} color="text2">
            {entry?.content}
          </Text>
        </ScrollView>
        <DialogFooterButtons confirmText="关闭" onConfirm={closeWithCheck} />
      </Card>
    </DialogCenter>
  );
}
