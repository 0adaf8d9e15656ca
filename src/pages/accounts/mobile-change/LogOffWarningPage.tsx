import { BrandButton } from 'kovan-component/button';
import { Card, Column } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';

const losses = [
  '· Kovan运动上将不再展示场馆信息，球友将无法下单',
  '· 场馆涉及的球友信息、会员信息',
  '· 包场记录、订场记录',
];

/** What is lost with the account, before its closing is applied for. */
export default observer(() => {
  const { user, updateMobile } = rootStore;
  const apply = async () => {
    if (await confirm({ title: '确认提交申请？' })) updateMobile.applyLogOff();
  };
  return (
    <SafeView scrollable>
      <Column flex color="bg" centerH style={styles.pt64}>
        <Icons name="alert" size={120} color="badge" />
        <Text size={36} bold align="center" style={[styles.mt32, styles.mlr32]}>
          将 {user.info.mobile} 所绑定的场馆注销
        </Text>
        <Text size={28} color="label" align="center" style={[styles.mt16, styles.mb32]}>
          注意！注销场馆账号后以下信息将清空且无法找回
        </Text>
        <Card color="white" style={[styles.plr32, styles.ptb24]}>
          {losses.map((loss) => (
            <Text key={loss} size={28} lineHeight={48}>
              {loss}
            </Text>
          ))}
          <Column full height={1} color="underline" style={styles.mtb24} />
          <Text size={28} lineHeight={44} color="label">
            请确保所有交易已完结且无纠纷，账户删除后的历史交易可能产生的资金返回权益等将视作自动放弃
          </Text>
        </Card>
        <Column flex />
        <BrandButton full zeroMargin borderRadius={0} onPress={apply}>
          申请
        </BrandButton>
      </Column>
    </SafeView>
  );
});
