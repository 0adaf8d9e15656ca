import { BottomBar } from 'kovan-component/BottomBar';
import { Column } from 'kovan-component/layout';
import { Status } from 'kovan-component/Status';
import { Text } from 'kovan-component/text';
import { confirm, notice } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, ifSameVenue } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { useRequest } from 'kovan-state/useRequest';
import { createStyle } from 'kovan-style/style';
import { ignoreFailure } from 'kovan-util/failure';
import { when } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { CardPage, Group } from '@/components/form/FormPage';
import { EntryRow } from '@/components/list/EntryRow';
import { PictureSection } from '@/components/upload/PictureSection';
import { UploadImages } from '@/components/upload/UploadImages';
import { toItemContent } from '@/stores/upgrade/stadiumAIProject';
import {
  isTouched,
  itemState,
  PROJECT_BUSINESS_EXAMPLE,
  PROJECT_UPLOAD_AGREE,
  PROJECT_VIDEO_SIGN_AGREE,
  type ProjectItem,
} from '@/stores/upgrade/upgradeItems';
import { filesOf, isChanged, submitButtonState } from './application';
import { Signing } from './Signing';
import { StageHeader } from './StageHeader';

const styles = createStyle({
  lines: { paddingBottom: 24, gap: 16 },
  waiting: { paddingHorizontal: 32 },
});

/**
 * Storage key for the images of documents that haven't been submitted yet. They are stored separately for
 * each user and venue.
 */
const draftKey = 'upgradepapers';
/**
 * Storage key that is set once all pages of the hardware agreement have been saved to the phone's album, see
 * `AlbumDownload`.
 */
const savedKey = 'stadiumCooperationConfirmInvest';

const instructions = [
  ['1、协议：', '打印“协议”、法人签名、盖公章和骑缝章'],
  ['2、经营场地证明：', '场馆租赁合同复印件(若自有产权则提供自有产权相关文件复印件)加盖公章和骑缝章'],
  ['3、上传：', '扫描或拍照上传，确保图片文字清晰'],
];

const queue = ['申请智能硬件的场馆较多，排队中…', '平台会加快审核，请耐心等待'];

const rejectionText =
  '审核未通过，请重新检查图片文字是否清晰、公章与经营主体是否一致、是否有盖骑缝章、《租赁合同》是否上传';

const hasReadExample = () => isTouched(rootStore.stadiumAIProject.getItem(PROJECT_BUSINESS_EXAMPLE));

function openAgreement() {
  if (hasReadExample()) rootStore.nav.navigate('StadiumInfoSettingAIPlanBusinessConfirm');
  else toastInfo('您还未确认“智能场馆方案与运营示例”');
}

async function checkUploadAllowed() {
  if (!hasReadExample()) return toastInfo('您还未确认“AI场馆值守机器人工程与运营示例”');
  if (await ifSameVenue(rootStore.stadium.getCacheWithStadiumId(savedKey, false))) return true;
  return toastInfo('您还未下载“场馆智能硬件协议”');
}

const isEditable = (documents: ProjectItem) => !['submitted', 'passed'].includes(itemState(documents));

/** Returns the images of the documents with which the venue applies for the equipment. */
function currentFiles() {
  const { stadiumAIProject: project } = rootStore;
  const documents = project.getItem(PROJECT_UPLOAD_AGREE);
  return (isEditable(documents) && project.draftFiles) || filesOf(documents);
}

/** Loads the list of images that hasn't been submitted yet. The device stores it in case the app restarts. */
async function loadDraft() {
  const { stadium, stadiumAIProject: project } = rootStore;
  const draft = await ifSameVenue(stadium.getCacheWithStadiumId<string[] | null>(draftKey));
  project.draftFiles ??= draft ?? undefined;
  return { data: true };
}

function setFiles(files: string[]) {
  const { stadium, stadiumAIProject: project } = rootStore;
  project.draftFiles = files;
  stadium.setCacheWithStadiumId(draftKey, files);
}

/**
 * Adds an image that was uploaded for a venue. Does nothing if the manager has switched venues or submitted
 * the documents during the upload.
 */
async function addFile(file: string, venue: number) {
  const { stadiumAIProject: project } = rootStore;
  // If the documents are being submitted, wait for the result: it decides whether images can still be added.
  await when(() => !project.isConfirming(PROJECT_UPLOAD_AGREE));
  if (venue !== currentScope().venue) return;
  await loadDraft();
  if (isEditable(project.getItem(PROJECT_UPLOAD_AGREE))) setFiles([...currentFiles(), file]);
}

/**
 * Returns the last recorded video if it signs this venue's investment agreement and hasn't been reviewed yet.
 * It is submitted together with the documents.
 */
function lastSigningVideo() {
  const { stadium, stadiumAIProject: project, videoSignModel: video } = rootStore;
  const signed = project.getItem(PROJECT_VIDEO_SIGN_AGREE);
  const isForThisProject =
    video.url && video.type === 1 && !video.code && video.stadiumId === stadium.info.id;
  const isReviewed = itemState(signed) !== 'submitted' && signed.user_content === video.url;
  return isForThisProject && !isReviewed ? video : undefined;
}

const startSurveyAction = 'StadiumAIProject.updateStep';

/** Moves the upgrade on to its second stage, the site survey. */
function startSurvey() {
  const { stadiumAIProject: project } = rootStore;
  return project.sendChange(startSurveyAction, {
    send: () => project.updateStep(1),
    reload: () => project.fetchItems(),
  });
}

async function submit() {
  const { stadium, stadiumAIProject: project } = rootStore;
  const question = { title: '确认上传提交？', confirmText: '确认提交', cancelText: '返回核对' };
  if (!(await confirm(question))) return;
  // Send nothing if a colleague has submitted the documents while the question was open: the images on the
  // screen are then the colleague's, and the manager's own would be lost.
  if (!isEditable(project.getItem(PROJECT_UPLOAD_AGREE))) return;
  const video = lastSigningVideo();
  // Read the images only now: an upload may have added one while the question was open.
  await project.confirmStep(PROJECT_UPLOAD_AGREE, { user_content: currentFiles().join() });
  project.draftFiles = undefined;
  stadium.clearCacheWithStadiumId(draftKey);
  // Ignore a failure here, because the documents are already submitted.
  if (video) await ignoreFailure(project.confirmItem(PROJECT_VIDEO_SIGN_AGREE, toItemContent(video)));
  notice({ title: '提交成功', contentText: queue.join('\n'), alertText: '知道了' });
}

interface CooperationConfirmProps {
  /**
   * Whether the request for the latest state of the upgrade has finished. Until then, the state on the screen
   * may be out of date.
   */
  isFresh: boolean;
}

/**
 * The first stage of the upgrade to an AI venue: the venue applies for the equipment. The platform reviews
 * the video with which the manager signs, and the documents, which include the signed agreement.
 */
export const CooperationConfirm = observer(({ isFresh }: CooperationConfirmProps) => {
  const { stadiumAIProject: project } = rootStore;
  const example = project.getItem(PROJECT_BUSINESS_EXAMPLE);
  const documents = project.getItem(PROJECT_UPLOAD_AGREE);
  const video = project.getItem(PROJECT_VIDEO_SIGN_AGREE);
  const isRejected = itemState(documents) === 'rejected';
  const canEdit = isEditable(documents);
  const files = currentFiles();
  const { venue } = currentScope();
  const { data: isDraftLoaded } = useRequest(loadDraft);
  const { text, missing, isWaiting, isPassed } = submitButtonState({ example, documents, video, files });
  const isRead = isTouched(example);

  useEffect(() => {
    if (isFresh && isRejected) notice({ title: '审核未通过，请重新检查后再上传', alertText: '知道了' });
  }, [isFresh, isRejected]);

  return (
    <CardPage
      bottomBar={
        <BottomBar
          text={text}
          missing={missing}
          disabled={isWaiting}
          busy={project.isConfirming(PROJECT_UPLOAD_AGREE) || project.loading(startSurveyAction)}
          onPress={() => ignoreFailure(isPassed ? startSurvey() : submit())}
        />
      }
    >
      <StageHeader index={0} />
      <Group>
        <EntryRow
          entry={{ to: 'StadiumInfoSettingAIPlanBusinessExample' }}
          label="AI场馆值守机器人工程与运营示例"
          value={<Status kind={isRead ? 'done' : 'next'}>{isRead ? '已确认' : '未确认'}</Status>}
        />
        <EntryRow entry={{ act: openAgreement }} label="场馆智能硬件协议" value="下载" />
      </Group>
      <Group>
        <PictureSection
          title="扫描或拍照上传"
          rejection={
            isRejected &&
            `${documents.customer_content || rejectionText}${files.length && isChanged(documents, files) ? '(已修改)' : ''}`
          }
        >
          <Column style={styles.lines}>
            {instructions.map(([label, words]) => (
              <Text key={label} size={28} lineHeight={42} color="text2">
                <Text bold size={28} color="black">
                  {label}
                </Text>
                {words}
              </Text>
            ))}
          </Column>
          {isDraftLoaded && (
            <UploadImages
              secret
              size={190}
              data={files}
              uploadable={canEdit}
              deletable={canEdit}
              canUpload={checkUploadAllowed}
              onChange={setFiles}
              onAdd={(file) => addFile(file, venue)}
            />
          )}
        </PictureSection>
      </Group>
      <Group>
        <Signing item={video} isWaiting={isWaiting} />
      </Group>
      {isWaiting && (
        <Text center size={28} lineHeight={42} color="text2Dark" style={styles.waiting}>
          {queue.join('\n')}
        </Text>
      )}
    </CardPage>
  );
});
