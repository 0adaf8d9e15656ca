import { Column, Row } from 'kovan-component/layout';
import { Remark } from 'kovan-component/Remark';
import { Skeleton } from 'kovan-component/Skeleton';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import type { Color } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import { toYuanWithFen } from 'kovan-util/money';
import { observer } from 'mobx-react-lite';
import { Price } from '@/components/Amount';
import type { CardChoice } from '@/stores/members/CardChoice';

interface MemberCardRowProps {
  choice: CardChoice;
  /** What the chosen card pays, in fen; nothing while it isn't known. */
  amount?: number;
  /** The amount was said for something else than what is chosen now. */
  isOutdated?: boolean;
  validityColor?: Color;
  /** Why the card pays nothing. */
  refusal?: string;
  onPress: () => void;
}

const styles = createStyle({
  row: { minHeight: 104, paddingVertical: 16, paddingHorizontal: 32 },
  label: { flex: 1, marginRight: 16 },
});

const failedText = '加载失败，点此重试';

/** What stands in the place of a card while none is chosen. */
const Offer = observer(({ choice: { state, held } }: { choice: CardChoice }) => {
  if (state === 'loading') return <Skeleton width={96} height={32} />;
  if (state === 'failed') return <Remark color="danger">{failedText}</Remark>;
  return (
    <Text size={30} color={held.count ? 'brandText' : 'text2'}>
      {held.count ? '可选' : '暂无'}
    </Text>
  );
});

/** The membership card that pays for a booking; a tap leads to the player's cards. */
export const MemberCardRow = observer((props: MemberCardRowProps) => {
  const { choice, amount, isOutdated, validityColor = 'text2', refusal, onPress } = props;
  const { id, balance, expired, count } = choice.held;
  const canPick = Boolean(id || count);
  const retry = choice.state === 'failed' ? () => choice.load() : undefined;
  return (
    <Row centerV style={styles.row} onPress={canPick ? onPress : retry}>
      <Column style={styles.label}>
        <Text size={30} color="black">
          会员卡
          {id ? (
            <Text size={26} color="text2">
              {balance === undefined ? '(已选1张)' : `(已选1张，余额共¥${toYuanWithFen(balance)})`}
            </Text>
          ) : null}
        </Text>
        {id && expired ? (
          <Text size={26} color={validityColor} style={styles.mt8}>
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
        !refusal && <Price minus fen={amount} color={isOutdated ? 'text2' : 'brandText'} />
      ) : (
        <Offer choice={choice} />
      )}
      {canPick && <Icons name="arrow_right" size={28} color="hint" style={styles.ml16} />}
    </Row>
  );
});
