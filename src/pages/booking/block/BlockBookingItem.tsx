import { Card, Column, Positioned, Row } from 'kovan-component/layout';
import { Seal } from 'kovan-component/Seal';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import type { Navigator } from 'kovan-state/navigator';
import { linkTo } from 'kovan-state/routes';
import { createStyle } from 'kovan-style/style';
import { phoneText } from 'kovan-util/phone';
import type { ReactNode } from 'react';
import { type BlockBookingRecord, blockStatus } from '@/stores/booking/blockService';

const styles = createStyle({
  card: { marginTop: 16, marginBottom: 8, paddingHorizontal: 32, paddingVertical: 24 },
  lines: { gap: 8 },
  seal: { right: 24, top: 24 },
  besideSeal: { marginRight: 132 },
});

const Line = ({ label, children }: { label: string; children: ReactNode }) => (
  <Row>
    <Column width={168}>
      <Text size={28} lineHeight={44} color="text2">
        {label}
      </Text>
    </Column>
    <Column flex style={styles.lines}>
      {children}
    </Column>
  </Row>
);

export function BlockBookingItem({
  block,
  navigation,
}: {
  block: BlockBookingRecord;
  navigation: Navigator;
}) {
  const isActive = Number(block.status) === blockStatus.active;
  const isCancelled = Number(block.status) === blockStatus.cancelled;
  const value = (text: string, { isName = false } = {}) => (
    <Text
      size={isName ? 32 : 28}
      lineHeight={44}
      bold={isName}
      color={isActive ? 'black' : 'text2'}
      numberOfLines={isName ? 2 : 1}
      style={isCancelled && isName && styles.besideSeal}
    >
      {text || '-'}
    </Text>
  );
  return (
    <Card
      row
      centerV
      color="white"
      style={styles.card}
      {...(isActive && { navigation, ...linkTo('StadiumGroundBookingWholeManageAddPage', { el: block }) })}
    >
      <Column flex style={styles.lines}>
        {block.trade_no && Number(block.card_id) ? (
          <Line label="包场编号">{value(block.trade_no)}</Line>
        ) : null}
        <Line label="客户名称">{value(block.customer, { isName: true })}</Line>
        <Line label="绑定手机号">{value(phoneText(block.mobile))}</Line>
        <Line label="包场信息">
          {value(block.week_desc)}
          {value(block.clock_desc)}
          {value(block.ground_desc)}
          {value(block.effect_desc)}
        </Line>
      </Column>
      {isActive && <Icons name="arrow_right" size={28} color="hint" />}
      {isCancelled && (
        <Positioned style={styles.seal}>
          <Seal text="已取消" outerColor="hint" innerColor="hint" textColor="text2" />
        </Positioned>
      )}
    </Card>
  );
}
