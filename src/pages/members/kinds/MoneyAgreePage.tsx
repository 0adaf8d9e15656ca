import { BottomBar } from 'kovan-component/BottomBar';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { BaseAgree } from '@/components/agreement/BaseAgree';
import { ReadAt } from '@/components/agreement/ReadAt';
import { StadiumMoneyManagementAgreement as agreement } from '@/stores/agreements/venue';

const notAgreedText = '请先确认协议';

/**
 * The agreement on managing the money on members' cards. The venue has to accept it before it can set up the
 * sale of cards.
 */
export default observer(function MoneyAgreePage(screen: ScreenProps) {
  const { nav, stadiumVipSetting: setting } = rootStore;
  const [agree, setAgree] = useState(false);
  const { url, title, info } = agreement.getParams();

  function proceed() {
    if (!agree) return setting.toast(notAgreedText, 'fail');
    void setting.setAgree(true);
    void ignoreFailure(setting.baseFetch('agree', () => agreement.postReadAtIfUnRead(), [], false));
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
      <BottomBar text="去设置" missing={!agree && notAgreedText} onMissing={proceed} onPress={proceed} />
    </BaseAgree>
  );
});
