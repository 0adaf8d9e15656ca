import { Center } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { CustomerServiceCard } from '@/components/service/CustomerServiceCard';

const Submitted = ({ phone }: { phone: string }) => (
  <Center color="white" style={[styles.pt60, styles.pb36]}>
    <Text role="heading" size={36} bold color="black">
      获取邀请码申请已提交
    </Text>
    <Text size={32} lineHeight={48} color="black" style={[styles.mt24, styles.mb40]}>
      请等待客服联系，或立即联系客服
    </Text>
    <CustomerServiceCard mobile={phone} />
  </Center>
);

/**
 * Confirms that an invitation code was requested, and shows how to reach customer service. Then opens the
 * screen to sign in with the code.
 */
export function showSubmitted(phone: string) {
  const { alert, nav } = rootStore;
  const leave = () => nav.replacePure('LoginApply');
  setTimeout(() => {
    alert.tapCallMobile(phone, {
      title: <Submitted phone={phone} />,
      width: 686,
      backWithCancel: false,
      footerVisible: true,
      cancelText: '返回',
      cancelCallback: leave,
      onOpenCall: leave,
    });
  }, 200);
}
