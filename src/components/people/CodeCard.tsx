import { CustomItem } from 'kovan-component/item';
import { Text } from 'kovan-component/text';
import { saveViewToAlbum } from 'kovan-state/album';
import { createStyle } from 'kovan-style/style';
import { type ReactNode, useRef } from 'react';
import { View } from 'react-native';
import { Group } from '@/components/form/FormPage';

const styles = createStyle({
  // A code can't be read without a white edge, in the album either.
  code: { alignSelf: 'center', backgroundColor: '#fff' },
});

interface CodeCardProps {
  label: string;
  texts: { done: string; failed: string };
  /** Of the picture's file, without its ending. */
  fileName?: string;
  /** The code with what belongs to it: what the album gets. */
  children: ReactNode;
}

/** Somebody's code, which can be put into the album. */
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
