import { Column, Row } from 'kovan-component/layout';
import { touch } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { createStyle } from 'kovan-style/style';
import { dayjs, today } from 'kovan-util/clock';
import { formatTime } from 'kovan-util/date';
import { ignoreFailure } from 'kovan-util/failure';
import { toYuanWithFen } from 'kovan-util/money';
import { observer } from 'mobx-react-lite';
import { Figure } from '@/components/Amount';
import type { VenueMember } from '@/stores/members/memberService';
import type { TradeLogRow } from '@/stores/payments/tradeService';
import { tradeTypes } from '@/stores/payments/tradeTypes';
import { nameOfMember } from '../MemberName';
import { pickEndDate } from './pickDay';

interface TradeLogItemProps {
  item: TradeLogRow;
  isLastItem?: boolean;
  member: VenueMember;
}

const styles = createStyle({
  row: { gap: 16, paddingHorizontal: 32, paddingVertical: 24 },
  texts: { flex: 1, gap: 6 },
  last: { borderBottomLeftRadius: 16, borderBottomRightRadius: 16 },
  line: { height: 2, marginHorizontal: 32 },
});

/** Title prefixes for rows about changes to a card that didn't involve a payment. */
const prefixes: Record<number, string> = {
  [tradeTypes.rightsEdited]: '编辑权益：',
  [tradeTypes.cardSet]: '录入会员卡：',
};
const signs: Record<number, string> = { 1: '+ ', [-1]: '- ' };

/**
 * Returns the row's title. The courts are on a line of their own, so that their names don't break in the
 * middle.
 */
const getTitle = ({ bill, title = '' }: TradeLogRow) =>
  bill ? `${rootStore.bill.billDateText(bill)}\n${bill.ground_names?.join('、') ?? ''}`.trim() : title;

/**
 * Returns the tap handler of a row, or `undefined` if a tap does nothing. The handler opens what the servers
 * specify, or otherwise the row's order.
 */
function tapHandlerOf(row: TradeLogRow) {
  const { trade, billCustom } = rootStore;
  if (row.click?.api) return () => ignoreFailure(trade.tapLogDetail(row));
  return Number(row.bill_id) > 0 ? billCustom.billDetail(row.bill_id) : undefined;
}

async function onDelayStadiumCard({ item, member }: TradeLogItemProps) {
  const delayTo = await pickEndDate();
  if (!delayTo) return;
  if (delayTo < today()) return toastInfo('延长时间必须大于1天');
  const title = `确认给${nameOfMember(member)} 延长至${dayjs(delayTo).format('YYYY年MM月DD日')}吗？`;
  if (!(await confirm({ title }))) return;
  const to = { stadiumId: item.stadium_id, tradeLogId: item.id, delayTo, vipId: member.id };
  await rootStore.trade.postVipCardTimeExpand(to);
}

/** A white, full-width row of a member's transaction history. */
export const TradeLogItemView = observer((props: TradeLogItemProps) => {
  const { item, isLastItem } = props;
  const { trade } = rootStore;
  const prefix = prefixes[Number(item.type)];
  const title = getTitle(item);
  const op = Number(item.op);
  const tapDetail = tapHandlerOf(item);
  const notes = [
    trade.typeTitle(item),
    item.remark2 && `备注：${item.remark2}`,
    formatTime('YYYY.MM.DD HH:mm', item.created_time),
  ].filter(Boolean);
  return (
    <Column color="white" style={isLastItem && styles.last}>
      <Row centerV style={styles.row} onPress={tapDetail}>
        <Column style={styles.texts}>
          {prefix || title ? (
            <Text size={30} bold={500} color="black">
              {prefix && (
                <Text size={30} color="brandText">
                  {prefix}
                </Text>
              )}
              {title}
            </Text>
          ) : null}
          {notes.map((note, index) => (
            <Text key={index} size={26} color="text2">
              {note}
            </Text>
          ))}
        </Column>
        {!prefix && (
          <Figure
            size={40}
            room={11}
            color={op === 1 ? 'brandText' : 'black'}
            value={(signs[op] ?? '') + toYuanWithFen(item.fee)}
          />
        )}
        {tapDetail && <Icons name="arrow_right" size={28} color="hint" />}
      </Row>
      {trade.isStadiumCardExpired(item) && (
        <Row centerV style={[touch, styles.plr32]} onPress={() => ignoreFailure(onDelayStadiumCard(props))}>
          <Text size={28} color="brandText" style={styles.mr8}>
            延长场馆会员卡
          </Text>
          <Icons name="arrow_right" size={24} color="brandText" />
        </Row>
      )}
      {!isLastItem && <Column color="rule" style={styles.line} />}
    </Column>
  );
});
