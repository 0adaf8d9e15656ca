import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';

/** Offers to call customer service, on `phone` or on its usual number. */
export function callService(phone = '', onOpenCall?: () => unknown) {
  const { alert, config } = rootStore;
  const number = phone || config.customerServicePhone;
  return alert.tapCallMobile(number, {
    title: '客服电话',
    contentText: (
      <Text size={60} color="black" family="DINAlternate-Bold">
        {number}
      </Text>
    ),
    onOpenCall,
  });
}
