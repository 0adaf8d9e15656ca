import { TipNoData, type TipProps } from 'kovan-component/tips';
import { rootStore } from 'kovan-state/rootStore';

/**
 * Tells the manager that the venue isn't an AI venue. With `custom`, shows the given text and icon instead.
 */
export const NotAIVenueTip = ({ custom, text, icon, ...props }: TipProps & { custom?: boolean }) =>
  custom ? (
    <TipNoData {...props} text={text} icon={icon} />
  ) : (
    <TipNoData
      {...props}
      icon="ai_143"
      text={['你还不是AI馆哦', '请联系我们升级为AI馆']}
      showButton
      tapButton={() => rootStore.alert.tapCallCustomerServicePhone()}
    />
  );
