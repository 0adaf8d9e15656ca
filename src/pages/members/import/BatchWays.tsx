import { Box, Button } from 'kovan-component/Box';
import { IconButton } from 'kovan-component/IconButton';
import { Round } from 'kovan-component/layout';
import { Popup } from 'kovan-component/Popup';
import { Backdrop } from 'kovan-component/palette';
import { TextButton } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { createStyle } from 'kovan-style/style';
import { ScrollView } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

export type BatchActions = Record<
  'sheet' | 'template' | 'phoneBook' | 'service' | 'example' | 'help' | 'close',
  () => unknown
>;

const tiles = [
  ['sheet', 'upload', 'Excel会员数据上传'],
  ['template', 'download', '下载Excel模版'],
  ['phoneBook', 'account_multiple', '从通讯录导入'],
  ['service', 'contact_us', '找平台客服导入'],
] as const;

const styles = createStyle({
  screen: { flex: 1, alignSelf: 'stretch' },
  // Puts the tiles at the bottom of the screen, within reach of the thumb.
  middle: { flexGrow: 1, justifyContent: 'flex-end', paddingHorizontal: 32 },
  tiles: { gap: 24 },
  tile: { flexBasis: '40%', flexGrow: 1, gap: 24 },
});

export const BatchWays = (actions: BatchActions) => (
  <Popup visible label="批量添加" overlayOpacity={0.9} onCancel={actions.close}>
    <Backdrop color="black">
      <SafeAreaView style={styles.screen}>
        <Box right>
          <TextButton size={30} style={styles.plr32} onPress={actions.example}>
            操作示例
          </TextButton>
        </Box>
        <ScrollView contentContainerStyle={styles.middle} alwaysBounceVertical={false}>
          <Text bold size={48} lineHeight={68} color="white" role="heading">
            批量添加
          </Text>
          <Text size={28} lineHeight={42} color="text2Dark" style={styles.mb32}>
            会员余额上线后可更改
          </Text>
          <Box row wrap style={styles.tiles}>
            {tiles.map(([way, icon, text]) => (
              <Button
                key={way}
                center
                height={248}
                borderRadius={16}
                color="white"
                style={styles.tile}
                onPress={actions[way]}
              >
                <Round center width={104} height={104} color={way === 'sheet' ? 'brand' : 'chosen'}>
                  <Icons name={icon} size={56} color="black" />
                </Round>
                <Text bold size={30} color="black">
                  {text}
                </Text>
              </Button>
            ))}
          </Box>
          <Button row centerV width={283} height={95} onPress={actions.help}>
            <Icons name="help" size={36} color="brand" />
            <Text size={28} color="brand" style={styles.ml8}>
              导入失败怎么办
            </Text>
          </Button>
        </ScrollView>
        <Box centerH style={[styles.pt32, styles.pb64]}>
          <IconButton
            name="close_circle"
            size={64}
            color="white"
            accessibilityLabel="关闭"
            onPress={actions.close}
          />
        </Box>
      </SafeAreaView>
    </Backdrop>
  </Popup>
);
