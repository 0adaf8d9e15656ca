import { BottomBar } from 'kovan-component/BottomBar';
import { Column } from 'kovan-component/layout';
import type { SafeViewHandle } from 'kovan-component/SafeView';
import { isChanging } from 'kovan-state/alerts';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { styles } from 'kovan-style/style';
import { markHandled } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { CardPage } from '@/components/form/FormPage';
import { unsavedQuestion, useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { UploadImageList } from '@/components/upload/UploadImageField';
import { manageService } from '@/stores/venue/manageService';
import { saveVenue } from './saveVenue';

const saveAction = 'venue.attach';
const missingText = '请上传附件';
const leaveQuestion = { ...unsavedQuestion, contentText: '退出后，您所选择的图片将不会保存' };

/**
 * A page to upload pictures that customer service has asked for. Each picture is uploaded as soon as it is
 * chosen; the button then submits them all.
 */
export default observer(({ navigation }: ScreenProps) => {
  const { file } = rootStore;
  const [paths, setPaths] = useState<string[]>([]);
  const screen = useRef<SafeViewHandle>(null);
  const leave = useLeaveQuestion(navigation, () => paths.length > 0, leaveQuestion);

  function add(path: string) {
    setPaths((before) => [...before, path]);
    screen.current?.scrollToEndWithDelay(50);
  }
  async function send() {
    await saveVenue(saveAction, {
      send: (id) => manageService.postAttachments(id, paths),
      onSuccess: () => setPaths([]),
      successText: '附件上传成功',
    });
    leave();
  }

  return (
    <CardPage
      ref={screen}
      bottomBar={
        <BottomBar
          text="上传"
          missing={!paths.length && missingText}
          onMissing={() => toastInfo(missingText)}
          // Also busy while a picture is uploading, because a submission would leave it out.
          busy={isChanging(saveAction) || file.toastLoadingKey}
          onPress={() => markHandled(send())}
        />
      }
    >
      <Column style={styles.mlr16}>
        <UploadImageList
          label="图片"
          hint="点击选择图片"
          secret={false}
          width={718}
          height={358}
          resizeMode="cover"
          paths={paths}
          onAdd={add}
          onRemove={(index) => setPaths(paths.filter((_, place) => place !== index))}
        />
      </Column>
    </CardPage>
  );
});
