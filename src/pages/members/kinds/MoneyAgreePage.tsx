import { BottomBar } from 'kovan-component/BottomBar';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { quietly } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { BaseAgree } from '@/components/agreement/BaseAgree';
import { ReadAt } from '@/components/agreement/ReadAt';
import { StadiumMoneyManagementAgreement as agreement } from '@/stores/agreements/venue';

const firstTick = '请先确认协议';

/** What a venue agrees to about the money on its members' cards, before it sets up their sale. */
export default observer(function MoneyAgreePage(screen: ScreenProps) {
  const { nav, stadiumVipSetting: setting } = rootStore;
  const [agree, setAgree] = useState(false);
  const { url, title, info } = agreement.getParams();

  function goOn() {
    if (!agree) return setting.toast(firstTick, 'fail');
    void setting.setAgree(true);
    void quietly(setting.baseFetch('agree', () => agreement.postReadAtIfUnRead(), [], false));
    nav.navigate('UserCardSetting');
  }

  return (
    <BaseAgree
      {...screen}
      url={url}
      title={title}
      agree={agree}
      toggleAgree={() => setAgree(!agree)}
      readAt={<ReadAt title={title} info={info} />}
    >
      <BottomBar text="去设置" missing={!agree && firstTick} onMissing={goOn} onPress={goOn} />
    </BaseAgree>
  );
});
