import { BottomBar } from 'kovan-component/BottomBar';
import { Box } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { ignoreFailure } from 'kovan-util/failure';
import { useEffect, useState } from 'react';
import { CardPage } from '@/components/form/FormPage';
import { CustomerServiceCard } from '@/components/service/CustomerServiceCard';
import { useOnReturn } from '@/components/web/useOnReturn';
import { asFunction } from '@/components/web/WebScreen';

const fetchPhone = () => ignoreFailure(rootStore.config.fetchBusinessServicePhone(true));

/** Shows how to reach customer service, which imports the members. `callback` runs after going back. */
export default function ServicePage(screen: ScreenProps<'StadiumInfoSettingVipUploadContactCustomer'>) {
  const [phone, setPhone] = useState(rootStore.config.servicePhone);
  useOnReturn(screen.navigation, screen.route, asFunction(getParam(screen, 'callback')));
  useEffect(() => void fetchPhone().then((fresh) => fresh && setPhone(fresh)), []);

  async function call() {
    const number = phone || (await fetchPhone());
    if (!number) return;
    setPhone(number);
    await rootStore.alert.callMobile(number);
  }
  return (
    <CardPage bottomBar={<BottomBar text="拨打客服专线" onPress={call} />}>
      <Text size={32} lineHeight={48} color="white" style={[styles.plr48, styles.ptb16]}>
        扫码识别图中二维码添加平台客服微信，平台客服即可帮您导入数据。
      </Text>
      <Box centerH>
        <Box borderRadius={16} overflow="hidden">
          <CustomerServiceCard isNewQrcode mobile={phone} color="white" />
        </Box>
      </Box>
    </CardPage>
  );
}
