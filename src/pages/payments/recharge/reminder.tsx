import { Column } from 'kovan-component/layout';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { AgreeRow } from '@/components/agreement/AgreeRow';
import { KovanPlatformRechargeAgreement as agreement } from '@/stores/agreements/platform';
import { STADIUM_PLATFORM_RECHARGE_AGREEMENT } from '@/stores/agreements/table';

/**
 * The dialog shows this agreement, but the app records it as read under the code of another one,
 * `KovanPlatformRechargeAgreement`.
 */
const { title, url } = STADIUM_PLATFORM_RECHARGE_AGREEMENT;

async function read() {
  const { alert, config, nav } = rootStore;
  await alert.hide();
  const record = config.getAgreeParamByCode(agreement.defaultName);
  nav.navigate('WebWhite', agreement.getParams({ ...record, title, url, callback: askForConsent }));
}

const PlatformRechargeAgreementView = observer(() => {
  const { alert, nav, rechargePlatform } = rootStore;
  const { agreeRecharge, toggleAgree } = rechargePlatform;
  // Close the dialog if its page isn't on top: the page may have closed before the dialog opened. Other
  // dialogs stay open.
  const hasLeftPage = !nav.isTopRouter('PlatformRechargePage');
  useEffect(() => {
    if (hasLeftPage && alert.config.state && alert.config.component === view) alert.hide();
  }, [hasLeftPage]);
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

/** Opens the dialog in which the manager has to accept the agreement on top-ups before paying. */
export function askForConsent() {
  rootStore.alert.tapPlatformRechargeConfirm(view);
}
