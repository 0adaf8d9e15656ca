import { BottomBar } from 'kovan-component/BottomBar';
import { SafeView } from 'kovan-component/SafeView';
import { LoadingOrError } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import type { Navigator, ScreenProps } from 'kovan-state/navigator';
import { toastInfo } from 'kovan-state/toast';
import { useRequest } from 'kovan-state/useRequest';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { CardPage, Group } from '@/components/form/FormPage';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { PictureSection } from '@/components/upload/PictureSection';
import { UploadImages } from '@/components/upload/UploadImages';
import { PhotoForm } from './PhotoForm';

const requirements = (
  <Text size={28} color="brandText">
    查看要求
  </Text>
);

const noPhotoText = '请先上传图片';

const Photos = observer(({ form, navigation }: { form: PhotoForm; navigation: Navigator }) => {
  const paths = [...form.data.paths];
  const leave = useLeaveQuestion(navigation, () => form.isChanged);

  async function submit() {
    if (!paths.length) return toastInfo(noPhotoText);
    await form.save();
    leave();
  }
  return (
    <CardPage
      bottomBar={
        <BottomBar
          text="确定"
          missing={!paths.length && noPhotoText}
          busy={form.loading('save')}
          onMissing={submit}
          onPress={() => ignoreFailure(submit())}
        />
      }
    >
      <Group>
        <PictureSection title="会员信息拍照上传" action={requirements}>
          <UploadImages revert size={202} data={paths} onChange={form.setAttr('paths')} />
        </PictureSection>
      </Group>
    </CardPage>
  );
});

const load = async () => ({ data: await PhotoForm.open() });

export default function PhotoPage({ navigation }: ScreenProps) {
  const { data: form, failure, reload } = useRequest(load, [], { quiet: true });
  // Show the form only once the saved photos have loaded, because saving replaces them all.
  if (form) return <Photos form={form} navigation={navigation} />;
  return (
    <SafeView>
      <LoadingOrError failure={failure} onRetry={reload} />
    </SafeView>
  );
}
