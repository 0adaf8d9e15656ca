import { Column } from 'kovan-component/layout';
import { createStyle } from 'kovan-style/style';
import { log } from 'kovan-util/actionLog';
import { CampaignRow } from './CampaignRow';
import { importPlayers, shareSaleLink } from './campaign';

const styles = createStyle({ rows: { gap: 16 } });

const logTap = (button: string) => log({ path: ['Zuvek机器人激活', '导入总结', '总结介绍页3', button] });

/** Buttons to import more players or share the sales link again before the walkthrough ends. */
export function Summary() {
  const onImport = () => {
    logTap('继续导入球友');
    importPlayers();
  };
  const onShare = () => {
    logTap('继续微信分享');
    shareSaleLink();
  };
  return (
    <Column style={styles.rows}>
      <CampaignRow label="第一波会员卡销售运营" button="继续导入球友" onPress={onImport} />
      <CampaignRow label="第二波会员卡销售运营" button="继续微信分享" onPress={onShare} />
    </Column>
  );
}
