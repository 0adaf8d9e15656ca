import { BottomBar } from 'kovan-component/BottomBar';
import { SafeView, type SafeViewHandle } from 'kovan-component/SafeView';
import { FailureBar, Loading } from 'kovan-component/states';
import { TextButton } from 'kovan-component/TextButton';
import type { Navigator, ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { useRequest } from 'kovan-state/useRequest';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useRef, useState } from 'react';
import { CardPage, Group } from '@/components/form/FormPage';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { PictureSection } from '@/components/upload/PictureSection';
import { UploadImageField, UploadImageList } from '@/components/upload/UploadImageField';
import { type Upload, uploadPicture } from '@/components/upload/uploadPicture';
import { type PhotoCheck, papersService } from '@/stores/venue/papersService';
import { Photos, underReviewText } from './Photos';
import { FacadePhotoExample, InteriorPhotoExample } from './photoExamples';

const hint = '为了给球友更好的场馆展示\n照片请拍漂亮些哦';

const exampleLink = (example: typeof FacadePhotoExample, upload: Upload) => (
  <TextButton onPress={() => example.show(() => ignoreFailure(uploadPicture(upload)))}>
    查看照片范例
  </TextButton>
);

interface PhotosFormProps {
  navigation: Navigator;
  check?: PhotoCheck | null;
  /**
   * Shown if the stored photos couldn't be loaded, to try again. Hidden after the first change, which a
   * reload would overwrite.
   */
  retry?: ReactNode;
}

const PhotosForm = observer(({ navigation, check, retry }: PhotosFormProps) => {
  const [photos] = useState(() => new Photos(check));
  const page = useRef<SafeViewHandle>(null);
  const leave = useLeaveQuestion(navigation, () => photos.isChanged);
  const facade = { secret: false, slotKey: 'facade', onChange: photos.setLogo };
  const interior = { secret: false, canUpload: photos.canAddMedia };
  const addMedia = (path: string) => {
    photos.addMedia(path);
    page.current?.scrollToEndWithDelay(50);
  };
  const submit = async () => (await ignoreFailure(photos.submit())) && leave();
  function showMissing() {
    if (photos.logo) page.current?.scrollToEnd();
    else page.current?.scrollToTop();
    return submit();
  }

  return (
    <CardPage
      ref={page}
      bottomBar={
        <BottomBar
          text="提交设置"
          note={photos.isUnderReview ? underReviewText : undefined}
          disabled={photos.isUnderReview}
          busy={photos.isSaving}
          missing={!photos.isUnderReview && photos.missing}
          onMissing={showMissing}
          onPress={submit}
        />
      }
    >
      {!photos.isChanged && retry}
      <Group>
        <PictureSection
          title="上传场馆门面招牌照片"
          rejection={photos.logo_message}
          action={exampleLink(FacadePhotoExample, facade)}
        >
          <UploadImageField
            {...facade}
            label="门面招牌照片"
            path={photos.logo}
            width={320}
            height={320}
            hint={hint}
          />
        </PictureSection>
      </Group>
      <Group>
        <PictureSection
          title="上传场馆内部展示图"
          rejection={photos.media_message}
          action={exampleLink(InteriorPhotoExample, { ...interior, onChange: addMedia })}
        >
          <UploadImageList
            {...interior}
            label="内部展示图"
            paths={photos.medias}
            height={328}
            hint={hint}
            onAdd={addMedia}
            onRemove={photos.removeMedia}
          />
        </PictureSection>
      </Group>
    </CardPage>
  );
});

export default function PhotosPage({ navigation }: ScreenProps) {
  const { data, loading, failure, reload } = useRequest(
    () => papersService.getPhotoCheck(rootStore.stadium.info.id),
    [],
    { quiet: true },
  );
  if (loading)
    return (
      <SafeView>
        <Loading />
      </SafeView>
    );
  const retry = failure && <FailureBar text={failure.message} onRetry={reload} />;
  return <PhotosForm navigation={navigation} check={data} retry={retry} />;
}
