import { Box } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { links } from 'kovan-platform/links';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { settings } from 'kovan-util/settings';
import { urlConstants } from 'kovan-util/urls';
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { openEntry } from '@/components/entry';
import type { ReceiveAccountForm } from './forms';

const styles = createStyle({
  notes: { paddingHorizontal: 48, gap: 12 },
  // Padding within a line of text makes the tap area larger without moving the text.
  link: { textDecorationLine: 'underline', paddingVertical: 30 },
  registration: { minHeight: 88 },
});

const SmallPrint = ({ children, color = 'white' }: { children: ReactNode; color?: string }) => (
  <Text size={26} lineHeight={42} color={color}>
    {children}
  </Text>
);

const Link = ({ text, onPress }: { text: string; onPress: () => unknown }) => (
  <Text role="link" color="brand" style={styles.link} onPress={onPress}>
    {text}
  </Text>
);

const cannotChange = <Text color="brand">无法自行变更</Text>;
const endedOrders = <Text color="brand">已结束订单</Text>;
const balance = <Link text="Kovan余额" onPress={() => openEntry({ to: 'BalancePage' })} />;
const limits = '可能会受第三支付平台的次数或额度限制，具体以第三支付平台的规则为准。';

const WechatNotes = observer(() => (
  <>
    <SmallPrint>须知：</SmallPrint>
    <SmallPrint>· 微信收款绑定成功后，{cannotChange}，请谨慎核对，若需变更，请联系客服；</SmallPrint>
    {rootStore.stadium.wechatStadiumId ? (
      <SmallPrint>
        · {endedOrders}的金额将自动转到“场馆账户”中，绑定后，您可实时转出到所绑定的收款微信零钱中， 转出
        {limits}
      </SmallPrint>
    ) : (
      <SmallPrint>
        · 已结束订单的金额将自动结算到您的“{balance}”，绑定后，您可以通过“{balance}
        ”实时结转到您所绑定的收款微信号，结转{limits}
      </SmallPrint>
    )}
  </>
));

const BankNotes = () =>
  [' 注意：', '· 收款设置绑定完成后，无法自行变更，请谨慎核对；', '· 若需变更，请联系客服。'].map((text) => (
    <SmallPrint key={text} color="dangerDark">
      {text}
    </SmallPrint>
  ));

const openGuide = () =>
  links.open(settings.alipayGuide).catch((cause) => void rootStore.alert.rejectWith(cause));
const article = '支付宝企业账号注册流程';
const openArticle = () =>
  openEntry({ to: 'Web', params: { title: article, url: `${urlConstants.KOVAN}article/detail?id=4` } });

const RegistrationLink = ({
  label,
  text,
  onPress,
}: {
  label: string;
  text: string;
  onPress: () => unknown;
}) => (
  <Box centerV style={styles.registration}>
    <SmallPrint>
      {label}
      <Link text={`${text};`} onPress={onPress} />
    </SmallPrint>
  </Box>
);

const AlipayNotes = ({ isEnterprise }: { isEnterprise?: boolean }) => (
  <>
    <SmallPrint>须知：</SmallPrint>
    {isEnterprise && (
      <Box>
        <SmallPrint>
          · 所绑定的支付宝账号必须为企业账号。若您还未开通企业号，可按需通过以下操作流程进行注册：
        </SmallPrint>
        <RegistrationLink label="→电脑端：" text={settings.alipayGuide} onPress={openGuide} />
        <RegistrationLink label="→手机端：" text={article} onPress={openArticle} />
      </Box>
    )}
    <SmallPrint>
      · 支付宝收款账号与结算方式绑定成功后，{cannotChange}，请谨慎核对，若需变更，请联系客服；
    </SmallPrint>
    <SmallPrint>
      · 绑定后，{endedOrders}的金额将自动转到“场馆账户”中，您可实时转出到所绑定的支付宝余额中， 转出{limits}
    </SmallPrint>
  </>
);

/** The small print under the form for the account that receives the venue's money. */
export const Notes = ({ form: { channel, isEnterprise } }: { form: ReceiveAccountForm }) => (
  <Box style={styles.notes}>
    {channel === 'wechat' && <WechatNotes />}
    {channel === 'bank' && <BankNotes />}
    {channel === 'alipay' && <AlipayNotes isEnterprise={isEnterprise} />}
  </Box>
);
