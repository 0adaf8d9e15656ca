import { BottomBar } from 'kovan-component/BottomBar';
import { LoadingOrError } from 'kovan-component/states';
import { isChanging, sendChange } from 'kovan-state/alerts';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import type { ActionLog } from 'kovan-util/actionLog';
import { ignoreFailure, markHandled } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { CardPage } from '@/components/form/FormPage';
import { unsavedQuestion, useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { BUSINESS_INFO_PAGE } from '@/stores/apply/pages';
import { useApplication } from '../useApplication';
import { BusinessForm, type BusinessFormHandle } from './BusinessForm';
import { canEditPrices } from './canEditPrices';
import { confirmOverlappingPrices } from './confirmOverlappingPrices';
import StadiumManageBusinessInfoPage from './StadiumManageBusinessInfoPage';

export interface StadiumManageBusinessInfoParams {
  actionLog?: ActionLog;
  refreshBusinessInfo?: (isSaved: boolean) => unknown;
}

const leaveQuestion = {
  ...unsavedQuestion,
  title: '确定离开营业信息？',
  contentText: ' 离开后，此次编辑将不保存哦',
};
const saveAction = 'venue.business';

const save = (refreshBusinessInfo?: StadiumManageBusinessInfoParams['refreshBusinessInfo']) =>
  sendChange(saveAction, {
    async before() {
      const { applyController: apply } = rootStore;
      const { businessInfoModel: model } = apply;
      if (!(await confirmOverlappingPrices(model)) || !(await apply.mergeBeforeSave(BUSINESS_INFO_PAGE)))
        return false;
      // Check again: `mergeBeforeSave` may have added a price that a colleague has saved meanwhile, and that
      // one may overlap too.
      return model.validData() && confirmOverlappingPrices(model);
    },
    send: () => rootStore.applyController.postAddStadiumBusiness('stadium', 0),
    successText: '提交成功～',
    // Reloads the venue, because only the servers can derive the opening hours from the prices.
    async reload() {
      const { stadium, homeRefresh } = rootStore;
      await ignoreFailure(stadium.fetchStadiumPureInfo(stadium.info.id));
      ignoreFailure(stadium.fetchBusinessDate());
      homeRefresh.forceRefreshAll();
      refreshBusinessInfo?.(true);
    },
  });

const Editor = observer((screen: ScreenProps<'StadiumManageBusinessInfoPageNew'>) => {
  const { navigation } = screen;
  const { actionLog, refreshBusinessInfo } = getParams(screen);
  const { applyController } = rootStore;
  const model = applyController.businessInfoModel;
  const { isLoaded, failure, reload } = useApplication();
  const form = useRef<BusinessFormHandle>(null);
  const leave = useLeaveQuestion(
    navigation,
    () => isLoaded && (model.isChanged || !model.validData(false)),
    leaveQuestion,
  );
  useEffect(() => void actionLog?.(['修改营业信息']), [actionLog]);

  function finish() {
    actionLog?.(['修改营业信息', '提交修改-需审核']);
    leave();
  }

  function submit() {
    if (!model.validData()) form.current?.showFault();
    else markHandled(save(refreshBusinessInfo).then(finish));
  }

  return (
    <CardPage
      bottomBar={
        <BottomBar
          text="提交设置"
          disabled={!isLoaded}
          missing={isLoaded && model.fault}
          busy={isChanging(saveAction)}
          onMissing={submit}
          onPress={submit}
        />
      }
    >
      {isLoaded ? (
        <BusinessForm handle={form} host="stadium" navigation={navigation} />
      ) : (
        <LoadingOrError failure={failure} onRetry={reload} />
      )}
    </CardPage>
  );
});

/**
 * Page for editing courts and prices. Read-only for managers who aren't allowed to change them, because
 * anyone can open the page through a link.
 */
export default observer((screen: ScreenProps<'StadiumManageBusinessInfoPageNew'>) =>
  canEditPrices() ? <Editor {...screen} /> : <StadiumManageBusinessInfoPage {...screen} />,
);
