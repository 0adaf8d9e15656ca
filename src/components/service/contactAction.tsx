import { HeaderAction } from '@/components/screen/HeaderBar';
import { CompositeDialogs } from './CompositeDialogs';

/** For the header of a page whose data the platform has the last word on. */
export const contactAction = (
  <HeaderAction color="text2Dark" onPress={() => CompositeDialogs.tapContactCustomerService()}>
    联系客服
  </HeaderAction>
);
