import { SafeView } from 'kovan-component/SafeView';
import { Loading } from 'kovan-component/states';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { useRequest } from 'kovan-state/useRequest';
import { urlConstants } from 'kovan-util/urls';
import { upgradeAgreementService } from '@/stores/upgrade/agreementService';
import { PROJECT_BUSINESS_AGREE } from '@/stores/upgrade/upgradeItems';
import { withProject } from '../withProject';
import { ItemAgreement } from './ItemAgreement';

/**
 * The agreement on the commitments of the venue and the platform. It contains data from the investment
 * agreement.
 */
export default withProject((screen: ScreenProps) => {
  const { env, stadium } = rootStore;
  const { data, isAnswered } = useRequest(() => upgradeAgreementService.getInvestment(stadium.info.id), [], {
    quiet: true,
  });
  // Wait for the id of the investment agreement, because the web page's URL contains it. If the URL changed
  // later, the web page would reload, and the manager would have to read it again.
  if (!isAnswered)
    return (
      <SafeView>
        <Loading />
      </SafeView>
    );
  const query = `investmentid=${data?.id ?? 0}&server=${env.getBaseUrl()}`;
  return (
    <ItemAgreement
      {...screen}
      item={PROJECT_BUSINESS_AGREE}
      title="智能场馆升级与运营约定书"
      url={`${urlConstants.AGREEMENT_PATH}1.4/chengnuoshu.html?${query}`}
    />
  );
});
