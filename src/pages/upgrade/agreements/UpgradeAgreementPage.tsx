import { SafeView } from 'kovan-component/SafeView';
import { Loading } from 'kovan-component/states';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { useAnswer } from 'kovan-state/useAnswer';
import { urlConstants } from 'kovan-util/urls';
import { upgradeAgreementService } from '@/stores/upgrade/agreementService';
import { PROJECT_BUSINESS_AGREE } from '@/stores/upgrade/upgradeItems';
import { withProject } from '../withProject';
import { ItemAgreement } from './ItemAgreement';

/** What the venue and the platform promise each other, with the figures of the investment agreement. */
export default withProject((screen: ScreenProps) => {
  const { env, stadium } = rootStore;
  const { data, isAnswered } = useAnswer(() => upgradeAgreementService.getInvestment(stadium.info.id), [], {
    quiet: true,
  });
  // A page that is replaced under the reader's eyes would have to be read again.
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
