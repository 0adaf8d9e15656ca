import { DialogBottom } from 'kovan-component/dialog';
import { useEventOverlay } from 'kovan-component/eventOverlay';
import { Center, Column, SizedBox } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import { permissionHelper } from 'kovan-state/permissionHelper';
import { createStyle } from 'kovan-style/style';
import { eventBus } from 'kovan-util/eventBus';
import { Pressable } from 'react-native';

interface Options {
  title?: string;
  /** Runs when the sheet closes without a picture to come. */
  onCancel?: () => void;
}

const styles = createStyle({
  clear: { backgroundColor: 'transparent', width: 750 },
  panel: { borderTopLeftRadius: 35, borderTopRightRadius: 35, overflow: 'hidden' },
  line: { borderBottomWidth: 0.5 },
});

const sources = [
  { text: '拍照', permission: permissionHelper.video, event: 'upload_by_camera' },
  { text: '从相册选择', permission: permissionHelper.photo, event: 'upload_by_photo' },
];

/** Where a picture shall come from. */
export default function ActionSheet() {
  const { visible, values, close } = useEventOverlay<[Options]>('sheet_dialog');
  const [options] = values;
  const cancel = () => {
    close();
    options?.onCancel?.();
  };
  const choose = async ({ permission, event }: (typeof sources)[number]) => {
    close();
    if (await permission.request()) eventBus.emit(event);
    else options?.onCancel?.();
  };
  return (
    <DialogBottom visible={visible} onCancel={cancel}>
      <SafeView style={styles.clear} defaultStyle={styles.clear} statusBar={false}>
        <Pressable style={styles.flex} accessible={false} focusable={false} onPress={cancel} />
        <Column color="white" style={styles.panel} accessibilityLabel={options?.title}>
          {sources.map((source, index) => (
            <Center
              key={source.text}
              height={96}
              bbcolor="underline"
              style={index === 0 && styles.line}
              onPress={() => choose(source)}
            >
              <Text size={36} color="black">
                {source.text}
              </Text>
            </Center>
          ))}
          <SizedBox height={16} color="#eee" />
          <Center height={96} onPress={cancel}>
            <Text size={36} color="black">
              取消
            </Text>
          </Center>
        </Column>
      </SafeView>
    </DialogBottom>
  );
}
