import { rootStore } from 'kovan-state/rootStore';
import { ifSameVenue } from 'kovan-state/scope';
import { ignoreFailure } from 'kovan-util/failure';
import { formService } from '../apply/form/formService';
import { toItemContent, videoSaveTexts } from '../upgrade/stadiumAIProject';
import { PROJECT_VIDEO_SIGN_AGREE } from '../upgrade/upgradeItems';
import type { RecordedVideo } from './VideoUpload';

/** Marks a venue's application as one for an AI venue, in which the platform invests. */
const investmentFields = { cooperate_sign_ways: 2 };

/** Returns the text that the manager reads aloud to sign the venue's investment agreement. */
export function investmentStatement(): string {
  const { applyJoin, stadium } = rootStore;
  const { principal_name, legal_representative } = applyJoin.temp_data;
  const role = legal_representative === principal_name ? '法定代表人' : '入驻申请人';
  return `本人“${principal_name}”，是${stadium.info.name}场馆的${role}，我已审阅Kovan运动《智能场馆投资协议》并同意协议里所有内容，并遵守智能场馆运营规则`;
}

async function signWithInvestment() {
  const { applyJoin, stadium } = rootStore;
  await ifSameVenue(
    formService.postSignWays({ id: Number(stadium.info.apply_id) || 0, ...investmentFields }),
  );
  applyJoin.syncData(investmentFields);
}

/**
 * Waits for one of the steps after the video was saved. Ignores its failure, because the agreement is signed
 * by then. Rejects if another venue has become current, because the remaining steps would change the wrong
 * venue.
 */
const attempt = (work: Promise<unknown>) => ifSameVenue(ignoreFailure(work));

/** Signs the investment agreement with an uploaded video, then opens the next screen. */
export async function signInvestment(video: RecordedVideo) {
  const { applyProgress, nav, stadium, stadiumAIProject: project } = rootStore;
  const [hadInvestment, hadOpened] = [applyProgress.hasAI, stadium.hasOpened];
  const send = async () => {
    await project.confirmItem(PROJECT_VIDEO_SIGN_AGREE, toItemContent(video));
    if (!hadInvestment) await attempt(signWithInvestment());
    await attempt(applyProgress.fetchList());
    await attempt(applyProgress.updateAISignStatus());
    await attempt(project.updateStep(0));
  };
  await project.sendChange('signInvestment', { send, reload: () => project.fetchItems(), ...videoSaveTexts });
  if (hadOpened) nav.navigate('HomeTab', {}, 'HomeAI');
  else nav.navigatePure(hadInvestment ? 'StadiumProgress' : 'StadiumInfoSettingAIInvestProgress');
}
