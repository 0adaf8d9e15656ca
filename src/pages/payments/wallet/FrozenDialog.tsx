import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { notice } from 'kovan-state/alerts';
import { styles } from 'kovan-style/style';
import { toYuanWithFen } from 'kovan-util/money';
import { Price } from '@/components/Amount';
import type { UserRecord } from '@/stores/accounts/types';

/** Shows what the frozen part of the balance is held for. */
export function showFrozenDialog(fen?: number, items?: UserRecord['frozen_list']) {
  const lines = (items ?? []).filter(({ money }) => Number(money) > 0);
  const component = (
    <Column full style={styles.mt24}>
      <Text size={28} color="text2">
        冻结明细：
      </Text>
      {lines.map(({ title, money }, at) => (
        <Row key={at} centerV style={styles.mt12}>
          <Text size={28} color="black" style={[styles.flex, styles.mr16]}>
            {title}
          </Text>
          <Price fen={money} size={36} />
        </Row>
      ))}
    </Column>
  );
  return notice({ title: `当前冻结金额 ¥${toYuanWithFen(fen)}`, component, alertText: '知道了' });
}
