import { BottomBar } from 'kovan-component/BottomBar';
import { balanced } from 'kovan-component/DialogCard';
import { Card, Column } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { mobileFilter } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import { CardPage } from '@/components/form/FormPage';

const losses = [
  '· Kovan运动上将不再展示场馆信息，球友将无法下单',
  '· 场馆涉及的球友信息、会员信息',
  '· 包场记录、订场记录',
];

/** Shows what is lost when the account is deleted, and lets the manager request the deletion. */
export default observer(() => {
  const { stadium, user, updateMobile } = rootStore;
  const apply = async () => {
    const contentText = stadium.info.name && `将注销“${stadium.info.name}”`;
    if (await confirm({ title: '确认提交申请？', contentText, danger: true })) updateMobile.applyLogOff();
  };
  const busy = updateMobile.loading('applyLogOff');
  return (
    <CardPage bottomBar={<BottomBar text="申请" busy={busy} onPress={apply} />}>
      <Column centerH style={[styles.plr32, styles.ptb32]}>
        <Icons name="alert" size={120} color="dangerDark" />
        <Text center bold size={36} lineHeight={52} color="white" style={[styles.mt24, balanced]}>
          将 {mobileFilter(user.info.mobile)} 所绑定的场馆注销
        </Text>
        <Text center size={28} lineHeight={42} color="text2Dark" style={[styles.mt8, balanced]}>
          注意！注销场馆账号后以下信息将清空且无法找回
        </Text>
      </Column>
      <Card color="white" style={[styles.plr32, styles.ptb24]}>
        {losses.map((loss) => (
          <Text key={loss} size={32} lineHeight={46} color="black" style={styles.mtb8}>
            {loss}
          </Text>
        ))}
        <Column full height={2} color="underline" style={styles.mtb24} />
        <Text size={28} lineHeight={44} color="text2">
          请确保所有交易已完结且无纠纷，账户删除后的历史交易可能产生的资金返回权益等将视作自动放弃
        </Text>
      </Card>
    </CardPage>
  );
});
