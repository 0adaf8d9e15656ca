import { confirm } from 'kovan-state/alerts';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { contactAction } from '@/components/service/contactAction';
import type { PageFault } from '@/stores/apply/ErrorModel';
import { BUSINESS_INFO_PAGE, STADIUM_INFO_PAGE } from '@/stores/apply/pages';
import { useLoadedApplication } from './useLoadedApplication';
import { BusinessStep } from './wizard/BusinessStep';
import { StadiumInfoStep } from './wizard/StadiumInfoStep';
import { ifStillOnTop, saveAll, showFault } from './wizard/submit';
import { type StepProps, Wizard } from './wizard/Wizard';

const publishDialog = {
  title: '重要提示',
  contentText:
    '您创建的场馆将立即发布在AI机器人球友端！发布后，球友即可在智能手表、手机「Kovan运动App」、智能音箱、智能汽车等智能设备上找到您的场馆并实时订场。',
  cancelText: '返回',
};

const idCardField = 'principal_identity_card_pic_positive';

/**
 * Returns what prevents the venue from being published. With an invitation code (`enter_code`), no identity
 * card is needed.
 */
function getFault(): PageFault | undefined {
  const { businessInfoModel, stadiumInfoModel, qualificationModel, errorModel } = rootStore.applyController;
  if (businessInfoModel.fault) return { page: BUSINESS_INFO_PAGE, message: businessInfoModel.fault };
  if (stadiumInfoModel.fault) return { page: STADIUM_INFO_PAGE, message: stadiumInfoModel.fault };
  if (stadiumInfoModel.data.enter_code) return undefined;
  if (!qualificationModel.data[idCardField])
    errorModel.setQualificationAttr(idCardField, '法人身份证(正面)未填写');
  const message = errorModel.data.qualification?.[idCardField];
  return message ? { page: STADIUM_INFO_PAGE, message } : undefined;
}

async function publish({ show, actionLog }: StepProps) {
  const { applyController: apply, nav } = rootStore;
  await ifStillOnTop(apply.refresh());
  const fault = getFault();
  if (fault) return showFault(fault, show);
  if (!(await confirm(publishDialog))) return;
  // Save everything first: saving a page after the venue has been published would undo the publication.
  await saveAll(show);
  await apply.publish();
  actionLog(['提交营业信息-需核实']);
  nav.replace('CreateStadiumSuccessPage');
}

const steps = [
  (step: StepProps) => <StadiumInfoStep {...step} isNew />,
  (step: StepProps) => <BusinessStep {...step} button="确定" onNext={() => publish(step)} />,
];

/** Wizard that creates a venue from the first two pages of its application form. */
export default observer((screen: ScreenProps<'CreateStadiumPage'>) => {
  const { isLoaded, placeholder } = useLoadedApplication();
  return isLoaded ? <Wizard {...screen} steps={steps} headerActionOf={() => contactAction} /> : placeholder;
});
