import { Column, Row } from 'kovan-component/layout';
import { Remark } from 'kovan-component/Remark';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { createStyle } from 'kovan-style/style';
import { toYuanWithFen } from 'kovan-util/money';
import { observer } from 'mobx-react-lite';
import type { CardChoice } from '@/stores/members/CardChoice';
import { Price } from './Amount';

interface MemberCardRowProps {
  choice: CardChoice;
  /** What the chosen card pays, in fen; nothing while it isn't known. */
  amount?: number;
  /** Why the card pays nothing. */
  refusal?: string;
  onPress: () => void;
}

const styles = createStyle({
  row: { minHeight: 104, paddingVertical: 16, paddingHorizontal: 32 },
  label: { flex: 1, marginRight: 16 },
});

/** The membership card that pays for a booking; a tap leads to the player's cards. */
export const MemberCardRow = observer(({ choice, amount, refusal, onPress }: MemberCardRowProps) => {
  const { id, balance, expired, count } = choice.held;
  const canPick = Boolean(id || count);
  return (
    <Row centerV style={styles.row} onPress={canPick ? onPress : undefined}>
      <Column style={styles.label}>
        <Text size={30} color="black">
          会员卡
          {id ? <Text size={26} color="text2">{`(已选1张，余额共¥${toYuanWithFen(balance)})`}</Text> : null}
        </Text>
        {id && expired ? (
          <Text size={26} color="text2" style={styles.mt8}>
            有效期：{expired}
          </Text>
        ) : null}
        {refusal ? (
          <Remark color="danger" style={styles.mt8}>
            {refusal}
          </Remark>
        ) : null}
      </Column>
      {id ? (
        !refusal && <Price minus fen={amount} color="brandText" />
      ) : (
        <Text size={30} color={count ? 'brandText' : 'text2'}>
          {count ? '可选' : '暂无'}
        </Text>
      )}
      {canPick && <Icons name="arrow_right" size={28} color="hint" style={styles.ml16} />}
    </Row>
  );
});
