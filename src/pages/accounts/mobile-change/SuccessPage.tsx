import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { DonePage } from '@/components/screen/DonePage';

export default observer(() => {
  const { updateMobile, user } = rootStore;
  return (
    <DonePage
      title="手机号修改成功"
      hint={
        updateMobile.data.realname_visible && user.isLogin()
          ? '为了您的正常使用，请重新完成实名认证'
          : undefined
      }
      button={updateMobile.success_btn_text}
      onPress={updateMobile.navigateSuccess}
      onBack={updateMobile.navigateSuccessBack}
    />
  );
});
