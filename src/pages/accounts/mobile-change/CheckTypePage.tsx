import { CustomItem } from 'kovan-component/item';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { CardPage, Group } from '@/components/form/FormPage';
import { MobileChangeSteps } from './Steps';

/** Lets the user choose how to verify their identity. */
export default observer(() => {
  const { data, navigate, verifyBindWechat } = rootStore.updateMobile;
  return (
    <CardPage>
      <MobileChangeSteps />
      <Group title="请选择合适的认证方式">
        <CustomItem divide label="手机短信认证" onPress={() => navigate('UpdateMobileCheckTypeMobile')} />
        {data.wechat_visible && <CustomItem divide label="微信绑定认证" onPress={verifyBindWechat} />}
        {data.realname_visible && (
          <CustomItem divide label="实名认证" onPress={() => navigate('UpdateMobileCheckTypeRealname')} />
        )}
      </Group>
    </CardPage>
  );
});
