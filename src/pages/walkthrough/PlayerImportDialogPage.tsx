import { IconButton } from 'kovan-component/IconButton';
import { Column } from 'kovan-component/layout';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { log } from 'kovan-util/actionLog';
import { useState } from 'react';
import { CampaignRow } from './CampaignRow';
import { importPlayers, newShareCounts, shareSaleLink } from './campaign';
import { ModalPageContainer } from './ModalPageContainer';

const styles = createStyle({ rows: { gap: 8, alignSelf: 'stretch', paddingHorizontal: 16 } });

/** Lets the manager continue the sale of membership cards at any time after the walkthrough. */
export default function PlayerImportDialogPage(screen: ScreenProps<'PlayerImportDialogPage'>) {
  const [shares] = useState(newShareCounts);
  const isLogged = getParam(screen, 'fromPage') === 'Stadium';
  const logTap = (labels: string[], more?: object) =>
    isLogged && log({ path: ['入驻后引导', '点击会员卡销售专项运营', ...labels], ...more });

  function onImport() {
    logTap(['继续导入球友']);
    importPlayers();
  }
  function onShare() {
    logTap(['继续微信分享']);
    shareSaleLink(shares, (target) => logTap(['继续微信分享', target], shares));
  }
  return (
    <ModalPageContainer navigation={screen.navigation}>
      <Column style={styles.rows}>
        <CampaignRow isCard label="第一波会员卡销售" button="继续导入球友" onPress={onImport} />
        <CampaignRow isCard label="第二波会员卡销售" button="继续微信分享" onPress={onShare} />
      </Column>
      <IconButton
        name="close_circle"
        size={60}
        color="white"
        accessibilityLabel="关闭"
        style={styles.mt72}
        onPress={() => rootStore.nav.goBack()}
      />
    </ModalPageContainer>
  );
}
