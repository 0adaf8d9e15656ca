import { CustomItem } from 'kovan-component/item';
import { Text } from 'kovan-component/text';
import { saveViewToAlbum } from 'kovan-state/album';
import { createStyle } from 'kovan-style/style';
import { type ReactNode, useRef } from 'react';
import { View } from 'react-native';
import { Group } from '@/components/form/FormPage';

const styles = createStyle({
  // White, so that the saved picture has a white margin too: without one, the code can't be scanned.
  code: { alignSelf: 'center', backgroundColor: '#fff' },
});

interface CodeCardProps {
  label: string;
  texts: { done: string; failed: string };
  /** File name of the saved picture, without the extension. */
  fileName?: string;
  /** The code and its caption, saved to the album as one picture. */
  children: ReactNode;
}

/** A person's QR code, with a button that saves it to the album. */
export function CodeCard({ label, texts, fileName, children }: CodeCardProps) {
  const view = useRef<View>(null);
  return (
    <Group>
      <CustomItem
        divide
        label={label}
        showNext={false}
        value={
          <Text size={30} bold={500} color="brandText">
            下载
          </Text>
        }
        onPress={() => saveViewToAlbum(view.current, texts, fileName)}
      />
      <View ref={view} collapsable={false} style={styles.code}>
        {children}
      </View>
    </Group>
  );
}
