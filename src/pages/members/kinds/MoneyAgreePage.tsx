import { MainButton } from 'kovan-component/ActionButton';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { quietly } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { BaseAgree } from '@/components/agreement/BaseAgree';
import { ReadAt } from '@/components/agreement/ReadAt';
import { StadiumMoneyManagementAgreement as agreement } from '@/stores/agreements/venue';

/** What a venue agrees to about the money on its members' cards, before it sets up their sale. */
export default observer(function MoneyAgreePage(screen: ScreenProps) {
  const { nav, stadiumVipSetting: setting } = rootStore;
  const [agree, setAgree] = useState(false);
  const { url, title, info } = agreement.getParams();

  function goOn() {
    if (!agree) return setting.toast('请先确认协议', 'fail');
    void setting.setAgree(true);
    void quietly(setting.baseFetch('agree', () => agreement.postReadAtIfUnRead(), [], false));
    nav.navigate('UserCardSetting');
  }

  return (
    <BaseAgree
      {...screen}
      {...{ url, title, agree }}
      toggleAgree={() => setAgree(!agree)}
      readAt={<ReadAt {...{ title, info }} />}
    >
      <MainButton style={styles.mlr32} onPress={goOn}>
        去设置
      </MainButton>
    </BaseAgree>
  );
});
