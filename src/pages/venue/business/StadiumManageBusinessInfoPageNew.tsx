import { BottomBar } from 'kovan-component/BottomBar';
import { Awaiting } from 'kovan-component/states';
import { isChanging, sendChange } from 'kovan-state/alerts';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import type { ActionLog } from 'kovan-util/actionLog';
import { handled, quietly } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { CardPage } from '@/components/form/FormPage';
import { unsaved, useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { BUSINESS_INFO_PAGE } from '@/stores/apply/pages';
import { useApplication } from '../useApplication';
import { BusinessForm, type BusinessFormHandle } from './BusinessForm';
import { mayOverlap } from './mayOverlap';
import { maySetPrices } from './maySetPrices';
import StadiumManageBusinessInfoPage from './StadiumManageBusinessInfoPage';

export interface StadiumManageBusinessInfoParams {
  actionLog?: ActionLog;
  refreshBusinessInfo?: (isSaved: boolean) => unknown;
}

const question = { ...unsaved, title: '确定离开营业信息？', contentText: ' 离开后，此次编辑将不保存哦' };
const saving = 'venue.business';

const save = (refreshBusinessInfo?: StadiumManageBusinessInfoParams['refreshBusinessInfo']) =>
  sendChange(saving, {
    async before() {
      const { applyController: apply } = rootStore;
      const { businessInfoModel: model } = apply;
      if (!(await mayOverlap(model)) || !(await apply.catchUp(BUSINESS_INFO_PAGE))) return false;
      // A price that a colleague has saved meanwhile may overlap, too.
      return model.validData() && mayOverlap(model);
    },
    send: () => rootStore.applyController.postAddStadiumBusiness('stadium', 0),
    done: '提交成功～',
    // The opening hours follow from the prices, and only the server knows how.
    async reload() {
      const { stadium, homeRefresh } = rootStore;
      await quietly(stadium.fetchStadiumPureInfo(stadium.info.id));
      quietly(stadium.fetchBusinessDate());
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
    question,
  );
  useEffect(() => void actionLog?.(['修改营业信息']), [actionLog]);

  function finish() {
    actionLog?.(['修改营业信息', '提交修改-需审核']);
    leave();
  }

  function submit() {
    if (!model.validData()) form.current?.showFault();
    else handled(save(refreshBusinessInfo).then(finish));
  }

  return (
    <CardPage
      bottomBar={
        <BottomBar
          text="提交设置"
          disabled={!isLoaded}
          missing={isLoaded && model.fault}
          busy={isChanging(saving)}
          onMissing={submit}
          onPress={submit}
        />
      }
    >
      {isLoaded ? (
        <BusinessForm handle={form} host="stadium" navigation={navigation} />
      ) : (
        <Awaiting failure={failure} onRetry={reload} />
      )}
    </CardPage>
  );
});

/** Where a manager changes grounds and prices. A link may bring one who can only read them. */
export default observer((screen: ScreenProps<'StadiumManageBusinessInfoPageNew'>) =>
  maySetPrices() ? <Editor {...screen} /> : <StadiumManageBusinessInfoPage {...screen} />,
);
