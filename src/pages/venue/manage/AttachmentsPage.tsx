import { BottomBar } from 'kovan-component/BottomBar';
import { Column } from 'kovan-component/layout';
import type { SafeViewHandle } from 'kovan-component/SafeView';
import { isChanging } from 'kovan-state/alerts';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { styles } from 'kovan-style/style';
import { handled } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { CardPage } from '@/components/form/FormPage';
import { unsaved, useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { UploadImageList } from '@/components/upload/UploadImageField';
import { manageService } from '@/stores/venue/manageService';
import { changeVenue } from './changeVenue';

const saving = 'venue.attach';
const noPicture = '请上传附件';
const question = { ...unsaved, contentText: '退出后，您所选择的图片将不会保存' };

/** Pictures that customer service has asked for. Each is stored when it is chosen; the button hands them in. */
export default observer(({ navigation }: ScreenProps) => {
  const { file } = rootStore;
  const [paths, setPaths] = useState<string[]>([]);
  const screen = useRef<SafeViewHandle>(null);
  const leave = useLeaveQuestion(navigation, () => paths.length > 0, question);

  function add(path: string) {
    setPaths((before) => [...before, path]);
    screen.current?.scrollToEndWithDelay(50);
  }
  async function send() {
    await changeVenue(saving, {
      send: (id) => manageService.postAttachments(id, paths),
      after: () => setPaths([]),
      done: '附件上传成功',
    });
    leave();
  }

  return (
    <CardPage
      ref={screen}
      bottomBar={
        <BottomBar
          text="上传"
          missing={!paths.length && noPicture}
          onMissing={() => toastInfo(noPicture)}
          // A picture that is still on its way would be left out.
          busy={isChanging(saving) || file.toastLoadingKey}
          onPress={() => handled(send())}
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
