import { rootStore } from 'kovan-state/rootStore';
import { inScope } from 'kovan-state/scope';
import { quietly } from 'kovan-util/failure';
import { formService } from '../apply/form/formService';
import { savingVideo, submittedBy } from '../upgrade/stadiumAIProject';
import { PROJECT_VIDEO_SIGN_AGREE } from '../upgrade/upgradeItems';
import type { TakenVideo } from './VideoUpload';

/** With the platform's investment. */
const invested = { cooperate_sign_ways: 2 };

/** What the manager reads aloud to sign the investment agreement of his venue. */
export function investmentStatement(): string {
  const { applyJoin, stadium } = rootStore;
  const { principal_name, legal_representative } = applyJoin.temp_data;
  const role = legal_representative === principal_name ? '法定代表人' : '入驻申请人';
  return `本人“${principal_name}”，是${stadium.info.name}场馆的${role}，我已审阅Kovan运动《智能场馆投资协议》并同意协议里所有内容，并遵守智能场馆运营规则`;
}

async function signWithInvestment() {
  const { applyJoin, stadium } = rootStore;
  await inScope(formService.postSignWays({ id: Number(stadium.info.apply_id) || 0, ...invested }));
  applyJoin.syncData(invested);
}

/** What fails is made up for by the next load. A venue that was chosen meanwhile gets nothing of it. */
const attempt = (work: Promise<unknown>) => inScope(quietly(work));

/** Signs the investment agreement with a stored video, and leads on. */
export async function signInvestment(video: TakenVideo) {
  const { applyProgress, nav, stadium, stadiumAIProject: project } = rootStore;
  const [hadInvestment, hadOpened] = [applyProgress.hasAI, stadium.hasOpened];
  const send = async () => {
    await project.confirmItem(PROJECT_VIDEO_SIGN_AGREE, submittedBy(video));
    if (!hadInvestment) await attempt(signWithInvestment());
    await attempt(applyProgress.fetchList());
    await attempt(applyProgress.updateAISignStatus());
    await attempt(project.updateStep(0));
  };
  await project.sendChange('signInvestment', { send, reload: () => project.fetchItems(), ...savingVideo });
  if (hadOpened) nav.navigate('HomeTab', {}, 'HomeAI');
  else nav.navigatePure(hadInvestment ? 'StadiumProgress' : 'StadiumInfoSettingAIInvestProgress');
}
