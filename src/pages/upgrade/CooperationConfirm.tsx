import { BottomBar } from 'kovan-component/BottomBar';
import { Column } from 'kovan-component/layout';
import { Status } from 'kovan-component/Status';
import { Text } from 'kovan-component/text';
import { confirm, notice } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, inScope } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { useAnswer } from 'kovan-state/useAnswer';
import { createStyle } from 'kovan-style/style';
import { quietly } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { CardPage, Group } from '@/components/form/FormPage';
import { EntryRow } from '@/components/list/EntryRow';
import { PictureSection } from '@/components/upload/PictureSection';
import { UploadImages } from '@/components/upload/UploadImages';
import { submittedBy } from '@/stores/upgrade/stadiumAIProject';
import {
  isTouched,
  itemState,
  PROJECT_BUSINESS_EXAMPLE,
  PROJECT_UPLOAD_AGREE,
  PROJECT_VIDEO_SIGN_AGREE,
  type ProjectItem,
} from '@/stores/upgrade/upgradeItems';
import { filesOf, isChanged, nextStep } from './application';
import { Signing } from './Signing';
import { StageHeader } from './StageHeader';

const styles = createStyle({
  lines: { paddingBottom: 24, gap: 16 },
  waiting: { paddingHorizontal: 32 },
});

/** Of the device, for each venue. */
const draftKey = 'upgradepapers';
/** Set by the screen that saves the agreement's pictures. */
const savedKey = 'stadiumCooperationConfirmInvest';

const instructions = [
  ['1、协议：', '打印“协议”、法人签名、盖公章和骑缝章'],
  ['2、经营场地证明：', '场馆租赁合同复印件(若自有产权则提供自有产权相关文件复印件)加盖公章和骑缝章'],
  ['3、上传：', '扫描或拍照上传，确保图片文字清晰'],
];

const queue = ['申请智能硬件的场馆较多，排队中…', '平台会加快审核，请耐心等待'];

const refusal =
  '审核未通过，请重新检查图片文字是否清晰、公章与经营主体是否一致、是否有盖骑缝章、《租赁合同》是否上传';

const hasReadExample = () => isTouched(rootStore.stadiumAIProject.getItem(PROJECT_BUSINESS_EXAMPLE));

function openAgreement() {
  if (hasReadExample()) rootStore.nav.navigate('StadiumInfoSettingAIPlanBusinessConfirm');
  else toastInfo('您还未确认“智能场馆方案与运营示例”');
}

async function mayUpload() {
  if (!hasReadExample()) return toastInfo('您还未确认“AI场馆值守机器人工程与运营示例”');
  if (await inScope(rootStore.stadium.getCacheWithStadiumId(savedKey, false))) return true;
  return toastInfo('您还未下载“场馆智能硬件协议”');
}

/** The pictures of the papers. What isn't submitted yet outlasts the screen, and the app. */
function useFiles(papers: ProjectItem, canEdit: boolean) {
  const { stadium } = rootStore;
  const { venue } = currentScope();
  const [edited, setEdited] = useState<string[]>();
  const { data: kept, isAnswered } = useAnswer(async () => ({
    data: await stadium.getCacheWithStadiumId<string[] | null>(draftKey),
  }));
  return {
    isKnown: isAnswered,
    files: (canEdit && (edited ?? kept)) || filesOf(papers),
    setFiles(files: string[]) {
      // A picture takes its time: by then they may be those of another venue.
      if (venue !== currentScope().venue) return;
      setEdited(files);
      stadium.setCacheWithStadiumId(draftKey, files);
    },
  };
}

/** The signing that was taken last goes along: only this venue's own, and none that was reviewed already. */
function lastSigning() {
  const { stadium, stadiumAIProject: project, videoSignModel: video } = rootStore;
  const signed = project.getItem(PROJECT_VIDEO_SIGN_AGREE);
  const isOwn = video.url && video.type === 1 && !video.code && video.stadiumId === stadium.info.id;
  const isReviewed = itemState(signed) !== 'submitted' && signed.user_content === video.url;
  return isOwn && !isReviewed ? video : undefined;
}

const movingOn = 'StadiumAIProject.updateStep';

/** On to the site survey. */
function moveOn() {
  const { stadiumAIProject: project } = rootStore;
  return project.sendChange(movingOn, {
    send: () => project.updateStep(1),
    reload: () => project.fetchItems(),
  });
}

async function submit(files: string[]) {
  const { stadium, stadiumAIProject: project } = rootStore;
  const words = { title: '确认上传提交？', confirmText: '确认提交', cancelText: '返回核对' };
  if (!(await confirm(words))) return;
  const video = lastSigning();
  await project.confirmStep(PROJECT_UPLOAD_AGREE, { user_content: files.join() });
  stadium.clearCacheWithStadiumId(draftKey);
  // The papers are in, whatever becomes of it.
  if (video) await quietly(project.confirmItem(PROJECT_VIDEO_SIGN_AGREE, submittedBy(video)));
  notice({ title: '提交成功', contentText: queue.join('\n'), alertText: '知道了' });
}

interface CooperationConfirmProps {
  /** No: until the screen has asked, it shows what was known before, which may be over. */
  isFresh: boolean;
}

/** The application for the equipment: agreement, papers and a signing on video, which the platform reviews. */
export const CooperationConfirm = observer(({ isFresh }: CooperationConfirmProps) => {
  const { stadiumAIProject: project } = rootStore;
  const example = project.getItem(PROJECT_BUSINESS_EXAMPLE);
  const papers = project.getItem(PROJECT_UPLOAD_AGREE);
  const video = project.getItem(PROJECT_VIDEO_SIGN_AGREE);
  const state = itemState(papers);
  const isRejected = state === 'rejected';
  const canEdit = state !== 'submitted' && state !== 'passed';
  const { files, setFiles, isKnown } = useFiles(papers, canEdit);
  const { text, missing, isWaiting, isPassed } = nextStep({ example, papers, video, files });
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
          busy={project.isConfirming(PROJECT_UPLOAD_AGREE) || project.loading(movingOn)}
          onPress={() => quietly(isPassed ? moveOn() : submit(files))}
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
          mark={
            isRejected &&
            `${papers.customer_content || refusal}${files.length && isChanged(papers, files) ? '(已修改)' : ''}`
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
          {isKnown && (
            <UploadImages
              secret
              size={190}
              data={files}
              uploadable={canEdit}
              deletable={canEdit}
              canUpload={mayUpload}
              onChange={setFiles}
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
