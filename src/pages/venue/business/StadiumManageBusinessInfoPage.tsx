import { BottomBar } from 'kovan-component/BottomBar';
import { LoadingOrError } from 'kovan-component/states';
import type { ScreenProps } from 'kovan-state/navigator';
import { CardPage } from '@/components/form/FormPage';
import { CompositeDialogs } from '@/components/service/CompositeDialogs';
import { useApplication } from '../useApplication';
import { BusinessForm } from './BusinessForm';

/** The venue's courts and prices, read-only. Customer service changes them on request. */
export default function StadiumManageBusinessInfoPage({ navigation }: Pick<ScreenProps, 'navigation'>) {
  const { isLoaded, failure, reload } = useApplication();
  return (
    <CardPage
      bottomBar={
        <BottomBar text="联系客服申请修改" onPress={() => CompositeDialogs.tapContactCustomerService()} />
      }
    >
      {isLoaded ? (
        <BusinessForm readOnly navigation={navigation} />
      ) : (
        <LoadingOrError failure={failure} onRetry={reload} />
      )}
    </CardPage>
  );
}
