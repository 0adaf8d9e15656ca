import { Box, Button } from 'kovan-component/Box';
import { Status } from 'kovan-component/Status';
import { Text } from 'kovan-component/text';
import { Checkbox } from 'kovan-component/toggles';
import { Icons } from 'kovan-icon/Icons';
import { createStyle } from 'kovan-style/style';
import type { ObservableMap } from 'mobx';
import { observer } from 'mobx-react-lite';
import { RowAmount } from '@/components/list/TwoLineRow';
import { auditStatuses } from '@/pages/finance/records/states';
import { openRecordRow, recordTime } from '@/stores/finance/openRecord';
import type { SettlementRecordRow } from '@/stores/finance/types';

const styles = createStyle({
  record: { paddingHorizontal: 32, paddingTop: 20, gap: 16 },
  when: { gap: 12 },
  check: { paddingHorizontal: 32, gap: 16 },
});

interface InvoiceRowProps {
  row: SettlementRecordRow;
  chosen: ObservableMap<number, SettlementRecordRow>;
}

export const InvoiceRow = observer(({ row, chosen }: InvoiceRowProps) => {
  const { text, kind } = auditStatuses[row.audit_status] ?? { text: '审核中', kind: 'waiting' };
  const time = recordTime(row.created_time);
  const isChosen = chosen.has(row.id);
  return (
    <Box>
      <Button row centerV style={styles.record} onPress={() => openRecordRow(row)}>
        <Box flex>
          <Box row centerV style={styles.when}>
            <Text size={28} lineHeight={44} color="black">
              申请时间
            </Text>
            <Status kind={kind}>{text}</Status>
          </Box>
          <Text size={28} lineHeight={44} color="text2">
            {time}
          </Text>
        </Box>
        <RowAmount fen={Number(row.earning)} />
        <Icons name="next" size={28} color="text2" />
      </Button>
      <Button
        row
        centerV
        height={88}
        style={styles.check}
        accessibilityRole="checkbox"
        accessibilityLabel={`未上传发票 ${time}`}
        aria-checked={isChosen}
        onPress={() => chosen.delete(row.id) || chosen.set(row.id, row)}
      >
        <Checkbox enable={isChosen} />
        <Text size={28} color="black">
          未上传发票
        </Text>
      </Button>
      <Box height={2} color="underline" style={styles.ml32} />
    </Box>
  );
});
