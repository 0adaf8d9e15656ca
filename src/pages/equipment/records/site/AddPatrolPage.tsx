import { BottomBar } from 'kovan-component/BottomBar';
import { Box } from 'kovan-component/Box';
import { ItemInput } from 'kovan-component/itemInput';
import { PickerField } from 'kovan-component/PickerRow';
import { toastInfo } from 'kovan-state/toast';
import { createStyle } from 'kovan-style/style';
import { CardPage, Group } from '@/components/form/FormPage';
import { AddTile } from '@/components/upload/AddTile';
import { PictureSection } from '@/components/upload/PictureSection';

const styles = createStyle({
  text: { height: 280, paddingVertical: 24, textAlignVertical: 'top' },
  slots: { gap: 16 },
});

const closedText = '暂时不能在这里添加巡馆记录';

const showUnavailable = () => toastInfo(closedText);

/**
 * Form for a patrol record. It can't be saved yet, because the servers don't accept patrols from the app.
 * Taps only show a message that says so.
 */
export default function AddPatrolPage() {
  return (
    <CardPage bottomBar={<BottomBar text="保存记录" missing={closedText} onMissing={showUnavailable} />}>
      <Group>
        <PickerField label="姓名" onPress={showUnavailable} />
        <PickerField label="联系电话" onPress={showUnavailable} />
        <ItemInput label="工作时长" placeholder="请填写" />
      </Group>
      <Group>
        <ItemInput multiline accessibilityLabel="巡馆内容" placeholder="填写巡馆内容～" style={styles.text} />
        <PictureSection title="上传图片、视频">
          <Box row style={styles.slots}>
            {[1, 2, 3, 4].map((slot) => (
              <AddTile key={slot} label={`上传图片、视频${slot}`} width={150} onPress={showUnavailable} />
            ))}
          </Box>
        </PictureSection>
      </Group>
    </CardPage>
  );
}
