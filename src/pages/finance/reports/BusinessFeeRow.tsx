import { Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { ignoreFailure } from 'kovan-util/failure';
import { ifUnchanged } from 'kovan-util/ifUnchanged';
import { toYuanWithFen } from 'kovan-util/money';
import { type BusinessFeeItem, peopleUnit } from '@/stores/finance/reportService';
import { askAmount } from './askAmount';
import { ActionLabel } from './parts';

const styles = createStyle({
  row: {
    minHeight: 104,
    marginLeft: 32,
    paddingRight: 32,
    paddingVertical: 12,
    gap: 12,
    borderBottomWidth: 2,
  },
  name: { flexShrink: 1 },
  value: { flexGrow: 1, flexShrink: 1 },
});

/** Returns the amount as text, or '' if it isn't filled in yet. */
function textOf({ cost, unit }: BusinessFeeItem) {
  if (Number(cost ?? -1) < 0) return '';
  return unit === peopleUnit ? String(cost) : toYuanWithFen(cost);
}

async function edit(item: BusinessFeeItem) {
  const { financy, stadium } = rootStore;
  const start = textOf(item);
  // Drops the typed amount if the month or the venue changes while the dialog is open.
  const getScope = () => [stadium.info.id, financy.getRealTimeSelectedMonth];
  const question = { ...item, note: '修改当月生效', start, hidesStart: start === '0' };
  const typed = await ignoreFailure(ifUnchanged(getScope, askAmount(question)));
  if (typed === undefined) return;
  await ignoreFailure(financy.updateBusinessFee(item, item.unit === peopleUnit ? typed / 100 : typed));
}

export function BusinessFeeRow({ item }: { item: BusinessFeeItem }) {
  const value = textOf(item);
  return (
    <Row centerV bcolor="underline" style={styles.row} onPress={() => void edit(item)}>
      <Text size={32} color="black" style={styles.name}>
        {item.name}
      </Text>
      <ActionLabel text="修改" />
      <Text right size={28} color="text2" style={styles.value}>
        {value ? (
          <Text size={40} color="black" family="DINCondensed-Bold">
            {value}
          </Text>
        ) : (
          item.tip
        )}
      </Text>
      <Text size={28} color="text2">
        {item.unit}
      </Text>
    </Row>
  );
}
