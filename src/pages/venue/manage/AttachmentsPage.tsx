import { BottomBar } from 'kovan-component/BottomBar';
import { Image } from 'kovan-component/image';
import { showImageWith } from 'kovan-component/imageViewer/showImage';
import { Card, Center, Positioned, Round } from 'kovan-component/layout';
import type { SafeViewHandle } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo, toastSuccess } from 'kovan-state/toast';
import { createStyle } from 'kovan-style/style';
import { handled } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { CardPage } from '@/components/FormPage';
import { UploadImage } from '@/components/upload/UploadImage';
import { unsaved, useLeaveQuestion } from '@/components/useLeaveQuestion';
import { manageService } from '@/stores/venue/manageService';
import { saveToVenue } from './saveToVenue';

const saving = 'ApplyStadiumBusinessInfo';
const noPicture = '请上传附件';
const question = { ...unsaved, contentText: '退出后，您所选择的图片将不会保存' };
const size = { width: 718, height: 358 };

const styles = createStyle({ corner: { top: 0, right: 0 } });

interface PictureProps {
  name: string;
  uri: string;
  onOpen: () => void;
  onRemove: () => void;
}

const Picture = ({ name, uri, onOpen, onRemove }: PictureProps) => (
  <Card color="surfaceDark" overflow="hidden">
    <Center accessibilityLabel={name} onPress={onOpen}>
      <Image {...size} source={{ uri }} mode="cover" />
    </Center>
    <Positioned
      center
      width={88}
      height={88}
      accessibilityLabel={`删除${name}`}
      style={styles.corner}
      onPress={onRemove}
    >
      <Round center width={48} height={48} color="danger">
        <Icons name="close" size={28} color="white" />
      </Round>
    </Positioned>
  </Card>
);

/** Pictures that customer service has asked for. Each is stored when it is chosen; the button hands them in. */
export default observer(({ navigation }: ScreenProps) => {
  const { stadium, file } = rootStore;
  const [paths, setPaths] = useState<string[]>([]);
  const screen = useRef<SafeViewHandle>(null);
  const leave = useLeaveQuestion(navigation, () => paths.length > 0, question);
  const addresses = paths.map((path) => file.commonUrl(path));

  function add(path: string) {
    setPaths((before) => [...before, path]);
    screen.current?.scrollToEndWithDelay(50);
  }
  async function send() {
    await saveToVenue(saving, (id) => manageService.postAttachments(id, paths));
    toastSuccess('附件上传成功');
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
          busy={stadium.loading(saving) || file.toastLoadingKey}
          onPress={() => handled(send())}
        />
      }
    >
      {paths.map((path, index) => (
        <Picture
          key={path}
          name={`图片${index + 1}`}
          uri={addresses[index]!}
          onOpen={() => showImageWith(addresses, index)}
          onRemove={() => setPaths((before) => before.filter((one) => one !== path))}
        />
      ))}
      <UploadImage secret={false} accessibilityLabel="点击选择图片" style={styles.mlr16} onChange={add}>
        <Card zeroMargin center height={size.height} color="white">
          <Icons name="add_" size={64} color="text2" />
          <Text size={28} color="text2" style={styles.mt16}>
            点击选择图片
          </Text>
        </Card>
      </UploadImage>
    </CardPage>
  );
});
