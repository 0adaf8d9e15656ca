import { Card, Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { toYuanWithFen } from 'kovan-util/money';
import { observer } from 'mobx-react-lite';
import { Amount, Figure } from '@/components/Amount';
import { showFrozenDialog } from './FrozenDialog';

const styles = createStyle({
  total: { paddingHorizontal: 32, paddingTop: 28, paddingBottom: 16 },
  parts: { marginHorizontal: 32, borderTopWidth: 2 },
  part: { minHeight: 88, paddingVertical: 20, paddingRight: 8 },
});

interface PartProps {
  label: string;
  fen?: number;
  onPress?: () => unknown;
}

const Part = ({ label, fen, onPress }: PartProps) => (
  <Column flex style={styles.part} onPress={onPress}>
    <Figure value={toYuanWithFen(fen)} size={40} room={10} />
    <Row centerV>
      <Text size={28} color="text2Dark" style={styles.mr8}>
        {label}
      </Text>
      {onPress && <Icons name="help" size={28} color="text2Dark" />}
    </Row>
  </Column>
);

/**
 * The signed-in person's wallet. A tap opens the wallet's main page, unless the card is on that page
 * (`isHome`).
 */
export const PlatformWalletCard = observer(({ isHome }: { isHome?: boolean }) => {
  const { user, nav } = rootStore;
  const { balance, frozen_money, frozen_list, present_money, withdraw_money } = user.info;
  const openHome = isHome ? undefined : () => nav.navigate('KovanBalancePage');
  const showFrozen = Number(frozen_money) > 0 ? () => showFrozenDialog(frozen_money, frozen_list) : undefined;
  return (
    <Card color="surfaceDark" style={styles.mt16}>
      <Column style={styles.total} onPress={openHome}>
        <Row centerV spread>
          <Text bold size={32} color="white">
            Kovan钱包
          </Text>
          {openHome && <Icons name="next" size={28} color="text2Dark" />}
        </Row>
        <Text size={28} color="text2Dark" style={styles.mt24}>
          总金额 (元)
        </Text>
        <Amount fen={balance ?? 0} unit="" room={12} />
      </Column>
      <Row bcolor="raisedDark" style={styles.parts}>
        <Part label="冻结金额" fen={frozen_money} onPress={showFrozen} />
        <Row style={{ flex: 2 }} onPress={openHome}>
          <Part label="赠额" fen={present_money} />
          <Part label="本金" fen={withdraw_money} />
        </Row>
      </Row>
    </Card>
  );
});
