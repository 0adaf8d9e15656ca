import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { createStyle } from 'kovan-style/style';
import { toYuanWithFen } from 'kovan-util/money';
import { observer } from 'mobx-react-lite';
import type { CardChoice } from '@/stores/members/CardChoice';

interface MemberCardRowProps {
  choice: CardChoice;
  /** What the chosen card pays, in fen. */
  amount: number;
  onPress: () => void;
}

const styles = createStyle({
  row: { minHeight: 88, paddingVertical: 12 },
  label: { flex: 1, marginRight: 16 },
});

/** The membership card that pays for a booking; a tap leads to the player's cards. */
export const MemberCardRow = observer(({ choice, amount, onPress }: MemberCardRowProps) => {
  const { id, balance, expired, count } = choice.held;
  const canPick = Boolean(id || count);
  return (
    <Row centerV style={styles.row} disabled={!canPick} onPress={onPress}>
      <Column style={styles.label}>
        <Text size={28} color="black">
          会员卡
          {id ? <Text size={24} color="text2">{`(已选1张，余额共¥${toYuanWithFen(balance)})`}</Text> : null}
        </Text>
        {id && expired ? (
          <Text size={24} color="danger" style={styles.mt8}>
            有效期：{expired}
          </Text>
        ) : null}
      </Column>
      <Text size={28} color={canPick ? 'brandText' : 'text2'}>
        {id ? `-¥${toYuanWithFen(amount)}` : count ? '可选' : '暂无'}
      </Text>
      {canPick && <Icons name="arrow_right" size={24} color="hint" style={styles.ml8} />}
    </Row>
  );
});
