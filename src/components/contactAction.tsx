import { CompositeDialogs } from '@/alert/composite/CompositeDialogs';
import { HeaderAction } from './HeaderBar';

/** For the header of a page whose data the platform has the last word on. */
export const contactAction = (
  <HeaderAction color="text2Dark" onPress={() => CompositeDialogs.tapContactCustomerService()}>
    联系客服
  </HeaderAction>
);
