import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { CardPage, Group } from '@/components/form/FormPage';
import { EntryRow } from '@/components/list/EntryRow';
import { marketingTools } from './marketingTools';

const styles = createStyle({ bold: { fontWeight: 'bold' } });

/** Menu of the venue's tools for attracting players. */
export default observer(function MarketingToolsPage() {
  const { precision, posters, ranking, qrCode } = marketingTools(rootStore.stadium.getApplyStadiumByList);
  return (
    <CardPage>
      {[
        { label: '精准营销', entry: precision },
        { label: '聚合营销', entry: posters },
        { label: '场馆排名', entry: ranking },
        { label: '场馆专用二维码', entry: qrCode },
      ].map((row) => (
        <Group key={row.label}>
          <EntryRow {...row} labelStyle={styles.bold} />
        </Group>
      ))}
    </CardPage>
  );
});
