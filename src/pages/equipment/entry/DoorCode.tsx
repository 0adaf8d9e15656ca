import { Box } from 'kovan-component/Box';
import { CustomItem } from 'kovan-component/item';
import { Text } from 'kovan-component/text';
import { saveViewToAlbum } from 'kovan-state/album';
import { createStyle, getSize } from 'kovan-style/style';
import { useRef } from 'react';
import { View } from 'react-native';
import { Group } from '@/components/FormPage';
import { QrCodeView } from '@/components/qrcodeViews';

const styles = createStyle({
  // The code can't be read without a white edge, in the album either.
  code: { padding: 32, alignSelf: 'center', backgroundColor: '#fff' },
});

/** The code with which a person opens the door. */
export function DoorCode({ code }: { code: string }) {
  const view = useRef<View>(null);
  const save = () => saveViewToAlbum(view.current, { done: '下载成功！', failed: '下载失败！' });
  return (
    <Group>
      <CustomItem
        divide
        label="人员二维码"
        showNext={false}
        value={
          <Text size={30} bold={500} color="brandText">
            下载
          </Text>
        }
        onPress={save}
      />
      <View ref={view} collapsable={false} style={styles.code}>
        <Box role="img" aria-label="进场二维码">
          <QrCodeView value={code} size={getSize(462)} />
        </Box>
      </View>
    </Group>
  );
}
