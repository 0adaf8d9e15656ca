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
  /** Amount that the chosen card pays, in fen; `undefined` until it has loaded. */
  amount?: number;
  /** Whether `amount` is out of date. It is then shown in grey. */
  isOutdated?: boolean;
  validityColor?: Color;
  /** Why the card can't pay. Replaces the amount. */
  error?: string;
  onPress: () => void;
}

const styles = createStyle({
  row: { minHeight: 104, paddingVertical: 16, paddingHorizontal: 32 },
  label: { flex: 1, marginRight: 16 },
});

const failedText = '加载失败，点此重试';

/** Shown while no card is chosen: the loading state, an error, or whether the player has any cards. */
const CardStatus = observer(({ choice: { state, chosen } }: { choice: CardChoice }) => {
  if (state === 'loading') return <Skeleton width={96} height={32} />;
  if (state === 'failed') return <Remark color="danger">{failedText}</Remark>;
  return (
    <Text size={30} color={chosen.count ? 'brandText' : 'text2'}>
      {chosen.count ? '可选' : '暂无'}
    </Text>
  );
});

/** Row for the membership card that pays for a booking. A tap opens the list of the player's cards. */
export const MemberCardRow = observer((props: MemberCardRowProps) => {
  const { choice, amount, isOutdated, validityColor = 'text2', error, onPress } = props;
  const { id, balance, expired, count } = choice.chosen;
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
        {error ? (
          <Remark color="danger" style={styles.mt8}>
            {error}
          </Remark>
        ) : null}
      </Column>
      {id ? (
        !error && <Price minus fen={amount} color={isOutdated ? 'text2' : 'brandText'} />
      ) : (
        <CardStatus choice={choice} />
      )}
      {canPick && <Icons name="arrow_right" size={28} color="hint" style={styles.ml16} />}
    </Row>
  );
});
