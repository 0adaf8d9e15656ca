import { Choices } from 'kovan-component/Choice';
import { askNumber } from 'kovan-component/dialogInput';
import { ItemBase, ItemInput } from 'kovan-component/itemInput';
import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { toYuanWithFen } from 'kovan-util/money';
import { mobileFilter } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import type { Ref } from 'react';
import type { TextInput } from 'react-native';
import { Figure, Price } from '@/components/Amount';
import { MemberCardRow } from '@/pages/booking/MemberCardRow';
import type { HandBooking } from './HandBooking';

const choiceFields = [
  {
    label: '订场渠道',
    field: 'order_type',
    options: [
      { value: 1, label: '电话/微信' },
      { value: 2, label: '其他平台/小程序公众号' },
    ],
  },
  {
    label: '收款情况',
    field: 'pay_status',
    options: [
      { value: 0, label: '未收款' },
      { value: 1, label: '已收款/非平台交易' },
    ],
  },
] as const;

const styles = createStyle({
  title: { columnGap: 16, rowGap: 8, paddingHorizontal: 32, paddingTop: 28, paddingBottom: 8 },
  grounds: { marginLeft: 'auto', flexShrink: 1 },
  mobile: { textAlign: 'right' },
  choices: { flex: 1, justifyContent: 'flex-end' },
  amount: { gap: 12 },
});

export async function editReceived(booking: HandBooking) {
  const { cart } = rootStore;
  const { value, message } = cart.getCanSubmitInfo();
  if (!value) return cart.toast(message);
  const start = Number(toYuanWithFen(booking.receivedAmount));
  const yuan = await askNumber('实收金额（元）', start);
  if (yuan !== undefined) booking.setReceived(yuan);
}

/** The price of the courts, and the amount received. */
const Amounts = observer(({ booking }: { booking: HandBooking }) => {
  const { cart } = rootStore;
  const hasCard = booking.card.chosen.id > 0;
  const hasFailed = booking.time.view.hasFailed || booking.cardFailure;
  const price = (fen: number | undefined, isFinal: boolean) =>
    fen === undefined && hasFailed ? (
      <Figure value="-" size={40} color="text2" />
    ) : (
      <Price fen={fen} color={isFinal ? 'black' : 'text2'} />
    );
  return (
    <ItemBase>
      <Row flex centerV style={styles.amount}>
        <Text size={30} color="black">
          场地费用
        </Text>
        {price(booking.fee, cart.selectedList.length > 0)}
      </Row>
      <Row
        centerV
        height={96}
        style={styles.amount}
        onPress={hasCard ? undefined : () => editReceived(booking)}
      >
        <Text size={30} color="black">
          实收金额
        </Text>
        {price(booking.receivedAmount, hasCard || booking.typedAmount !== undefined)}
        {!hasCard && <Icons name="edit" size={32} color="text2" />}
      </Row>
    </ItemBase>
  );
});

/** The fields of a booking: the player's phone number, the booking channel and the payment. */
export const BookingFields = observer(
  ({ booking, mobileRef }: { booking: HandBooking; mobileRef: Ref<TextInput> }) => {
    const { cart, bookingDateStadium: dates } = rootStore;
    return (
      <Column color="white" style={styles.mtb24}>
        <Row wrap centerV style={styles.title}>
          <Text size={32} bold color="black">
            {`${dates.date.M_D} ${dates.date.weekAlias} ${dates.hour_during}`}
          </Text>
          <Text size={28} color="brandText" style={styles.grounds}>
            {cart.selectedText}
          </Text>
        </Row>
        <ItemInput
          label="订场球友手机"
          labelColor="black"
          width={200}
          placeholder="请输入手机号"
          keyboardType="number-pad"
          style={styles.mobile}
          // Grey while it is the prefilled number of the signed-in user, which is meant to be replaced.
          color={booking.isMobileSuggested ? 'text2' : 'black'}
          defaultValue={cart.data.mobile}
          format={mobileFilter}
          setRef={mobileRef}
          onChange={(text) => booking.setMobile(text)}
        />
        {choiceFields.map(({ label, field, options }) => (
          <ItemBase key={field} label={label} labelColor="black" width={132}>
            <Choices<number>
              accessibilityLabel={label}
              options={options}
              value={cart.data[field]}
              onChange={cart.setDataAttr(field)}
              style={styles.choices}
            />
          </ItemBase>
        ))}
        <Amounts booking={booking} />
        <MemberCardRow
          choice={booking.card}
          amount={booking.cardAmount}
          error={booking.cardFailure?.message}
          onPress={() => booking.card.pick()}
        />
      </Column>
    );
  },
);
