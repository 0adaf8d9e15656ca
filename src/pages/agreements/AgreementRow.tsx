import { balanced } from 'kovan-component/DialogCard';
import { CustomItem } from 'kovan-component/item';
import { Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { New } from '@/components/buttons/appButtons';
import type { VenueAgreement } from '@/stores/venue/stadiumService';

const styles = createStyle({
  title: { flexShrink: 1, paddingVertical: 12 },
  remark: { flexShrink: 1, maxWidth: 320, paddingVertical: 12 },
});

interface Props {
  row: VenueAgreement;
  /** Signing status. If the platform has left a remark, that is shown instead. */
  state?: string;
  onPress: () => void;
}

export const AgreementRow = observer(({ row, state, onPress }: Props) => {
  const { auth, stadium } = rootStore;
  const isNew = auth.is_master && !stadium.is_demo_stadium && Number(row.is_new) === 1;
  const remark = row.audit_reason || state;
  return (
    <CustomItem
      divide
      labelCustom
      label={
        <Row flex centerV>
          <Text size={28} lineHeight={40} color="black" style={styles.title}>
            {row.title}
          </Text>
          {isNew && <New style={styles.ml12} />}
        </Row>
      }
      value={
        remark && (
          <Text right size={26} lineHeight={36} color="brandText" style={[styles.remark, balanced]}>
            {remark}
          </Text>
        )
      }
      onPress={onPress}
    />
  );
});
