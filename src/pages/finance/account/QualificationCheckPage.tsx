import { BottomBar } from 'kovan-component/BottomBar';
import { Box } from 'kovan-component/Box';
import { SafeView } from 'kovan-component/SafeView';
import { Awaiting } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import type { Navigator, ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { CardPage, Group } from '@/components/FormPage';
import { PictureSection } from '@/components/upload/PictureSection';
import { UploadImageField, UploadImageList } from '@/components/upload/UploadImageField';
import { paperSize } from '@/components/upload/uploadPicture';
import { viewPictures } from '@/components/upload/viewPictures';
import { useApplication } from '@/pages/venue/useApplication';
import type { Paper } from '@/stores/apply/QualificationModel';
import { handIn, handingIn } from './handIn';

interface Params {
  /** Runs in place of the way back once the papers are handed in. */
  callback: (navigation: Navigator) => unknown;
  readonly: boolean;
}

const papers: { paper: Paper; title: string; config?: typeof paperSize }[] = [
  { paper: 'business_license_pic', title: '营业执照', config: paperSize },
  { paper: 'principal_identity_card_pic_positive', title: '法人身份证人像面(正面)' },
  { paper: 'principal_identity_card_pic_contrary', title: '法人身份证国徽面(反面)' },
  { paper: 'principal_identity_card_person_pic', title: '法人手持身份证人像面(正面)', config: paperSize },
];

const Heading = ({ text, note, mark }: { text: string; note?: string; mark?: string }) => (
  <Box style={[styles.plr48, styles.pt16]}>
    <Text size={32} color="white" role="heading">
      <Text bold>{text}</Text>
      <Text size={26}>{note}</Text>
    </Text>
    {mark ? (
      <Text size={28} lineHeight={40} color="dangerDark" style={styles.mt8}>
        *{mark}
      </Text>
    ) : null}
  </Box>
);

/** The papers that a venue shows before it is paid. */
export default observer(function QualificationCheckPage({ navigation, route }: ScreenProps<Params>) {
  const { callback, readonly: readOnly } = route.params ?? {};
  const { applyController: apply } = rootStore;
  const { qualificationModel: model, errorModel, paperChecks } = apply;
  const { venue } = currentScope();
  const { isLoaded, failure, reload } = useApplication();
  if (!isLoaded || !apply.holds(venue))
    return (
      <SafeView>
        <Awaiting failure={failure} onRetry={reload} />
      </SafeView>
    );

  const marks = errorModel.data.qualification ?? {};
  const attachments = readOnly ? [] : model.attachments;
  const paths = [...papers.map(({ paper }) => model.data[paper] ?? ''), ...attachments];
  const view = (index: number) => viewPictures(paths, index, true);
  const [licence, ...identity] = papers.map(({ paper, title, config }, index) => (
    <PictureSection key={paper} title={title} mark={marks[paper]}>
      <UploadImageField
        {...{ config, readOnly }}
        label={title}
        path={paths[index]}
        resizeMode="contain"
        showImage={() => view(index)}
        onChange={(path) => paperChecks.change(venue, paper, path)}
      />
    </PictureSection>
  ));

  const submit = () =>
    handIn(() => {
      if (!navigation.isFocused()) return;
      if (typeof callback === 'function') callback(navigation);
      else navigation.goBack();
    });
  const button = (
    <BottomBar
      text="提交设置"
      busy={apply.loading(handingIn)}
      missing={model.fault ?? errorModel.fault}
      onMissing={submit}
      onPress={submit}
    />
  );

  return (
    <CardPage bottomBar={readOnly ? undefined : button}>
      <Group>{licence}</Group>
      <Heading text="营业执照法人信息" mark={marks.principal_identity_card_mismatch} />
      <Group>{identity}</Group>
      {!readOnly && (
        <>
          <Heading text="客服要求上传的其他附件" note="(选填)" mark={marks.attachment} />
          <Group>
            <Box style={[styles.plr32, styles.ptb20]}>
              <UploadImageList
                label="附件"
                paths={attachments}
                resizeMode="cover"
                showImage={(index) => view(papers.length + index)}
                onAdd={(path) => paperChecks.changeAttachment(venue, path, true)}
                onRemove={(index) => paperChecks.changeAttachment(venue, attachments[index]!, false)}
              />
            </Box>
          </Group>
        </>
      )}
    </CardPage>
  );
});
