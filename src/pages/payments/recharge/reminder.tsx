import { Column } from 'kovan-component/layout';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { AgreeRow } from '@/components/agreement/AgreeRow';
import { KovanPlatformRechargeAgreement as agreement } from '@/stores/agreements/platform';
import { STADIUM_PLATFORM_RECHARGE_AGREEMENT } from '@/stores/agreements/table';

/** The reading is recorded under the platform's code, but the page is the one written for venues. */
const { title, url } = STADIUM_PLATFORM_RECHARGE_AGREEMENT;

async function read() {
  const { alert, config, nav } = rootStore;
  await alert.hide();
  const record = config.getAgreeParamByCode(agreement.defaultName);
  nav.navigate('WebWhite', agreement.getParams({ ...record, title, url, callback: remind }));
}

const PlatformRechargeAgreementView = observer(() => {
  const { alert, nav, rechargePlatform } = rootStore;
  const { agreeRecharge, toggleAgree } = rechargePlatform;
  // The reminder goes with its page, which may have closed before the dialog was up. Any other dialog stays.
  const isAstray = !nav.isTopRouter('PlatformRechargePage');
  useEffect(() => {
    if (isAstray && alert.config.state && alert.config.component === view) alert.hide();
  }, [isAstray]);
  return (
    <Column full>
      <AgreeRow
        centerH
        lead="我同意并认可"
        title={title}
        checked={agreeRecharge}
        onCheck={toggleAgree}
        onRead={read}
      />
    </Column>
  );
});

const view = <PlatformRechargeAgreementView />;

/** Asks for the consent without which nothing is recharged. */
export function remind() {
  rootStore.alert.tapPlatformRechargeConfirm(view);
}
