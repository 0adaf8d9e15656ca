import { useRoute } from '@react-navigation/native';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { openEntry } from '@/components/entry';
import { HeaderAction } from '@/components/screen/HeaderBar';
import { VipSettingIntroDialog } from './introDialogs';

const path = ['管理功能', '智能营业', '会员卡设置'];

/**
 * Header button of the member list. Opens the settings of the venue's membership cards or, until the venue
 * has gone online for the first time, a dialog that answers questions about managing members.
 */
export default observer(function CardsAction() {
  const { checkbox } = getParams<{ checkbox?: boolean }>({ route: useRoute() });
  if (checkbox) return null;
  return rootStore.stadium.is_apply_setting ? (
    <HeaderAction onPress={VipSettingIntroDialog.show}>设置说明</HeaderAction>
  ) : (
    <HeaderAction onPress={() => openEntry({ path, to: 'StadiumInfoSettingVipCard' })}>
      会员卡设置
    </HeaderAction>
  );
});
