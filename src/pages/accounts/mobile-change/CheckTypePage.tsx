import { Item } from 'kovan-component/item';
import { SafeView } from 'kovan-component/SafeView';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { light } from './light';
import { Caption } from './StepPage';
import { MobileChangeSteps } from './Steps';

/** How the holder of the number proves who they are. */
export default observer(() => {
  const { data, navigate, verifyBindWechat } = rootStore.updateMobile;
  return (
    <SafeView scrollable {...light}>
      <MobileChangeSteps />
      <Caption text="请选择合适的认证方式" />
      <Item full divide label="手机短信认证" onPress={() => navigate('UpdateMobileCheckTypeMobile')} />
      {data.wechat_visible && <Item full divide label="微信绑定认证" onPress={verifyBindWechat} />}
      {data.realname_visible && (
        <Item full divide label="实名认证" onPress={() => navigate('UpdateMobileCheckTypeRealname')} />
      )}
    </SafeView>
  );
});
