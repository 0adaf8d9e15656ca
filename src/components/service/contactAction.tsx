import { HeaderAction } from '@/components/screen/HeaderBar';
import { CompositeDialogs } from './CompositeDialogs';

/** Header button to contact customer service, for pages whose data the platform has to approve. */
export const contactAction = (
  <HeaderAction color="text2Dark" onPress={() => CompositeDialogs.tapContactCustomerService()}>
    联系客服
  </HeaderAction>
);
