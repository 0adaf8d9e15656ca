/*
 * Lists the red packets sent by the current venue, ten to a page, under a card with totals for
 * sent, received and used packets. Card and list load separately: the card makes a summary request
 * through `useRequest`, while `RefreshView` requests the pages and turns their entries into
 * `PacketModel` objects for the rows. A failed summary is reported inside the card, where it can
 * be retried without touching the list.
 */
import { Box } from 'kovan-component/Box';
import { Avatar } from 'kovan-component/image';
import { Card } from 'kovan-component/layout';
import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { FailureBar } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { PacketModel } from 'kovan-red-package/PacketModel';
import { redPacketService } from 'kovan-red-package/service';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { useRequest } from 'kovan-state/useRequest';
import { createStyle, getSize } from 'kovan-style/style';
import { formatTime } from 'kovan-util/date';
import { observer } from 'mobx-react-lite';
import { Amount, Figure, numbersOf } from '@/components/Amount';
import { RowAmount, TwoLineRow } from '@/components/list/TwoLineRow';
import { avatarOf } from '@/components/people/personText';

const styles = createStyle({
  totals: { marginTop: 16, marginBottom: 24, padding: 32, gap: 16 },
  sender: { gap: 16 },
  parts: { borderTopWidth: 2, paddingTop: 24, gap: 16 },
  rows: { marginHorizontal: 16, borderRadius: 16, overflow: 'hidden' },
});

/**
 * Both figures are optional, so the label can be drawn while they are still unknown. `fen` is an
 * amount of money, `count` a number of packets.
 */
const Subtotal = ({ label, fen, count }: { label: string; fen?: number; count?: number }) => (
  <Box flex>
    <Text size={26} lineHeight={40} color="text2">
      {label}
    </Text>
    <Amount fen={fen} size={48} color="black" />
    <Figure value={count} size={36} unit="个" />
  </Box>
);

/** Totals of the red packets that the venue has sent, and of those that were received and used. */
const Totals = observer(() => {
  // Reading the store inside an `observer` component redraws the card if the observed name or
  // avatar changes.
  const { info } = rootStore.user;
  // The empty dependency list keeps a redraw from repeating the request. The retry in the failure
  // bar calls `reload` to run it again.
  const { data, failure, reload } = useRequest(
    () => redPacketService.getRedPacketRecordSummary(currentScope().venue),
    [],
    { quiet: true },
  );
  // A `null` answer is handled as a summary without any fields, whereas `undefined` is passed on
  // as it is, so `numbersOf` receives different values for the two cases.
  const figureOf = numbersOf(data === null ? {} : data);
  return (
    <Card color="white" overflow="hidden" style={styles.totals}>
      <FailureBar text={failure?.message} onRetry={reload} />
      <Box row centerV style={styles.sender}>
        <Avatar source={{ uri: avatarOf(info) }} size={48} />
        <Text size={28} color="black" numberOfLines={1} style={{ maxWidth: getSize(400) }}>
          {info.username}
        </Text>
        <Text size={28} color="text2">
          共发出
        </Text>
      </Box>
      <Box row spread>
        <Amount fen={figureOf('total_fee')} size={64} color="brandText" />
        <Figure value={figureOf('total_count')} size={64} unit="个" />
      </Box>
      <Box row bcolor="underline" style={styles.parts}>
        <Subtotal
          label="已被领取的红包"
          fen={figureOf('total_receive_fee')}
          count={figureOf('total_receive_count')}
        />
        <Subtotal
          label="已被使用的红包"
          fen={figureOf('total_used_fee')}
          count={figureOf('total_used_count')}
        />
      </Box>
    </Card>
  );
});

/**
 * Sent as `page_size` and given to the list as `perpage`, so change it here to keep both in step.
 */
const pageSize = 10;

/**
 * A packet for one person has a single share, so its note is the progress text alone. A lucky
 * packet adds its shares directly behind that text, for example 3/5个 when three of five have been
 * received.
 */
const PacketRow = ({ packet }: { packet: PacketModel }) => (
  <Box color="white">
    <TwoLineRow
      title={packet.isSpecial ? '指定人红包' : '拼手气红包'}
      detail={formatTime('MM-DD', packet.created_time)}
      value={<RowAmount fen={packet.total_fee} />}
      note={packet.progress + (packet.isSpecial ? '' : `${packet.receive_count}/${packet.total_count}个`)}
      valueFirst
    />
  </Box>
);

/** The red packets that the venue has sent. */
export default function RecordRedPacketPage() {
  // The venue is read inside `api`, at the time of each page request, not once for the screen. The
  // `map` step is required because the rows use `isSpecial` and `progress` of the model.
  return (
    <SafeView>
      <RefreshView<PacketModel>
        flex
        perpage={pageSize}
        api={(page) =>
          redPacketService.getRedPacketRecordList(currentScope().venue, { page, page_size: pageSize })
        }
        map={PacketModel.fromJson}
        renderHeader={<Totals />}
        listStyle={styles.rows}
        empty="暂无红包"
        renderItem={({ item }) => <PacketRow packet={item} />}
      />
    </SafeView>
  );
}
