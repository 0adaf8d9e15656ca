import { DialogCard } from 'kovan-component/DialogCard';
import { DialogFooterButtons } from 'kovan-component/dialogFooter';
import { Popup } from 'kovan-component/Popup';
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
  text: { maxHeight: 500, flexGrow: 0, paddingHorizontal: 16 },
});

export default function HomeTextAdView() {
  const { visible, entry, closeWithCheck } = useHomeDialog<TextAd>('HomeTextAd');
  return (
    <Popup visible={visible} label={entry?.title} onCancel={closeWithCheck}>
      <DialogCard
        title={entry?.title}
        footer={<DialogFooterButtons confirmText="关闭" onConfirm={closeWithCheck} />}
      >
        <ScrollView style={styles.text}>
          <Text size={30} lineHeight={46} color="text2">
            {entry?.content}
          </Text>
        </ScrollView>
      </DialogCard>
    </Popup>
  );
}
