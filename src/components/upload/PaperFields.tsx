import { Box } from 'kovan-component/Box';
import { useKeyboardScroll } from 'kovan-component/keyboardScroll';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { firstFailure } from 'kovan-util/validate';
import { observer } from 'mobx-react-lite';
import { type Ref, useEffect, useRef } from 'react';
import type { View } from 'react-native';
import { Group } from '@/components/form/FormPage';
import type { RejectablePart } from '@/stores/apply/ErrorModel';
import type { Paper } from '@/stores/apply/QualificationModel';
import { PictureSection } from './PictureSection';
import { RejectionNote } from './RejectionNote';
import { UploadImageField, UploadImageList } from './UploadImageField';
import { documentConfig } from './uploadPicture';
import { viewPictures } from './viewPictures';

const papers: Record<Paper, { title: string; config?: typeof documentConfig }> = {
  business_license_pic: { title: '营业执照', config: documentConfig },
  principal_identity_card_pic_positive: { title: '法人身份证人像面(正面)' },
  principal_identity_card_pic_contrary: { title: '法人身份证国徽面(反面)' },
  principal_identity_card_person_pic: { title: '法人手持身份证人像面(正面)', config: documentConfig },
};

const identityCard = 'principal_identity_card_pic_positive';

/** The parts of the page that the platform can reject, from top to bottom. */
const rejectableParts: RejectablePart[] = [
  'business_license_pic',
  'principal_identity_card_mismatch',
  identityCard,
  'principal_identity_card_pic_contrary',
  'principal_identity_card_person_pic',
  'attachment',
];

interface HeadingProps {
  text: string;
  note?: string;
  rejection?: string;
  ref?: Ref<View>;
}

const Heading = ({ text, note, rejection, ref }: HeadingProps) => (
  <Box ref={ref} style={[styles.plr48, styles.pt16]}>
    <Text size={32} color="white" role="heading">
      <Text bold>{text}</Text>
      <Text size={26}>{note}</Text>
    </Text>
    <RejectionNote text={rejection} style={styles.mt8} />
  </Box>
);

/**
 * Scrolls to the first rejected part when the page is shown. If nothing was rejected, scrolls to the first
 * missing document, but only if `needValidDataByStep` is set.
 *
 * Call the returned function for each part of the page, to get its `ref`.
 */
function useScrollToRejection(isShown: boolean) {
  const view = useRef<View>(null);
  const { kbScrollViewRef } = useKeyboardScroll();
  useEffect(() => {
    if (isShown && view.current) kbScrollViewRef?.current?.scrollToFocusedInput(view.current);
  }, [isShown, kbScrollViewRef]);
  const { errorModel, qualificationModel: model, needValidDataByStep } = rootStore.applyController;
  const { qualification: marks = {} } = errorModel.data;
  const missing = needValidDataByStep && firstFailure(model.data, model.rules)?.field;
  const first = rejectableParts.find((name) => marks[name]) ?? missing;
  return (name: RejectablePart) => (name === first ? view : undefined);
}

interface PaperFieldsProps {
  readOnly?: boolean;
  /**
   * Whether the venue is just being created. In that case, only the front of the legal representative's
   * identity card is shown.
   */
  isNew?: boolean;
  /** Whether the page is on the screen, if it is one of several in a pager. */
  isShown?: boolean;
}

/**
 * Fields for the documents of the venue whose data is loaded in `applyController`. The platform checks each
 * picture as soon as it is chosen.
 */
export const PaperFields = observer(({ readOnly, isNew, isShown = true }: PaperFieldsProps) => {
  const { qualificationModel: model, errorModel, paperChecks, getStadiumId } = rootStore.applyController;
  const refOf = useScrollToRejection(isShown);
  const venueId = getStadiumId();
  const marks = errorModel.data.qualification ?? {};
  const names: Paper[] = isNew ? [identityCard] : (Object.keys(papers) as Paper[]);
  const hasAttachments = !readOnly && !isNew;
  const attachments = hasAttachments ? model.attachments : [];
  const paths = [...names.map((paper) => model.data[paper] ?? ''), ...attachments];
  const view = (index: number) => viewPictures(paths, index, true);
  const pictures = names.map((paper, index) => {
    const { title, config } = papers[paper];
    return (
      <PictureSection key={paper} ref={refOf(paper)} title={title} rejection={marks[paper]}>
        <UploadImageField
          config={config}
          slotKey={`${venueId}.${paper}`}
          readOnly={readOnly}
          label={title}
          path={paths[index]}
          resizeMode="contain"
          showImage={() => view(index)}
          onChange={(path) => paperChecks.change(venueId, paper, path)}
        />
      </PictureSection>
    );
  });
  return (
    <>
      {!isNew && <Group>{pictures[0]}</Group>}
      <Heading
        ref={refOf('principal_identity_card_mismatch')}
        text={isNew ? '法人信息' : '营业执照法人信息'}
        rejection={marks.principal_identity_card_mismatch}
      />
      <Group>{isNew ? pictures : pictures.slice(1)}</Group>
      {hasAttachments && (
        <>
          <Heading
            ref={refOf('attachment')}
            text="客服要求上传的其他附件"
            note="(选填)"
            rejection={marks.attachment}
          />
          <Group>
            <Box style={[styles.plr32, styles.ptb20]}>
              <UploadImageList
                label="附件"
                paths={attachments}
                resizeMode="cover"
                showImage={(index) => view(names.length + index)}
                onAdd={(path) => paperChecks.changeAttachment(venueId, path, true)}
                onRemove={(index) => paperChecks.changeAttachment(venueId, attachments[index]!, false)}
              />
            </Box>
          </Group>
        </>
      )}
    </>
  );
});
