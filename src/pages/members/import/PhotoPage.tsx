import { BottomBar } from 'kovan-component/BottomBar';
import { Text } from 'kovan-component/text';
import { isChanging, sendChange } from 'kovan-state/alerts';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { quietly } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { CardPage, Group } from '@/components/form/FormPage';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { PictureSection } from '@/components/upload/PictureSection';
import { UploadImages } from '@/components/upload/UploadImages';
import { memberService } from '@/stores/members/memberService';

const requirements = (
  <Text size={28} color="brandText">
    查看要求
  </Text>
);

const saving = 'members.savePhotos';
const noPhoto = '请先上传图片';

/** Photographs of the venue's paper list, for the platform to type in. */
export default observer(function PhotoPage({ navigation }: ScreenProps) {
  const { stadiumCMember } = rootStore;
  const [changed, setChanged] = useState<string[]>();
  const paths = changed ?? stadiumCMember.photo_list[0]?.picurl?.split(',').filter(Boolean) ?? [];
  const leave = useLeaveQuestion(navigation, () => changed !== undefined);
  // A link opens it without the member list, which loads them.
  useEffect(() => void (stadiumCMember.photo_list.length || stadiumCMember.fetchPhotoList()), []);

  async function submit() {
    if (!paths.length) return toastInfo(noPhoto);
    const photos = { picurl: paths.join(), stadium_id: currentScope().venue };
    await sendChange(saving, {
      send: () => memberService.postPhotos(photos),
      reload: stadiumCMember.fetchPhotoList,
    });
    leave();
  }
  return (
    <CardPage
      bottomBar={
        <BottomBar
          text="确定"
          missing={!paths.length && noPhoto}
          busy={isChanging(saving)}
          onMissing={submit}
          onPress={() => quietly(submit())}
        />
      }
    >
      <Group>
        <PictureSection title="会员信息拍照上传" action={requirements}>
          <UploadImages revert size={202} data={paths} onChange={setChanged} />
        </PictureSection>
      </Group>
    </CardPage>
  );
});
