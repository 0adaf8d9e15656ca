import { BrandButton } from 'kovan-component/button';
import { askNumber } from 'kovan-component/dialogInput';
import { TextInput } from 'kovan-component/input';
import { Card, Row, SizedBox } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle, getSize } from 'kovan-style/style';
import { toYuanWithFen } from 'kovan-util/money';
import { mobileFilter } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import { MemberCardRow } from '@/components/MemberCardRow';
import { Choices } from './Choices';
import type { HandBooking } from './HandBooking';

const channels = [
  { code: 1, text: '电话/微信' },
  { code: 2, text: '其他平台/小程序公众号' },
];
const payStates = [
  { code: 0, text: '未收款' },
  { code: 1, text: '已收款/非平台交易' },
];

const styles = createStyle({
  card: { paddingHorizontal: 32, paddingTop: 24, paddingBottom: 32, marginTop: 24 },
  title: { columnGap: getSize(16), rowGap: 8, marginBottom: 8 },
  grounds: { marginLeft: 'auto' },
  mobile: { textAlign: 'right' },
});

/** Who the booking is for, how it came in, and what was paid. */
export const OrderCard = observer(({ booking }: { booking: HandBooking }) => {
  const { cart, user, bookingDateStadium: dates } = rootStore;
  const { data } = cart;
  const hasCard = booking.card.held.id > 0;

  const editReceived = async () => {
    const { value, message } = cart.getCanSubmitInfo();
    if (!value) return cart.toast(message);
    booking.typed = (await askNumber('实收金额（元）', Number(booking.receivedText))) ?? booking.typed;
  };
  return (
    <Card zeroMargin color="white" borderRadius={24} style={styles.card}>
      <Row wrap centerV style={styles.title}>
        <Text size={30} bold color="black">
          {`${dates.date.M_D} ${dates.date.weekAlias} ${dates.hour_during}`}
        </Text>
        <Text size={28} color="orange" style={styles.grounds}>
          {cart.selectedText}
        </Text>
      </Row>
      <Row centerV height={96}>
        <Text size={28} color="black">
          订场球友手机
        </Text>
        <TextInput
          accessibilityLabel="订场球友手机"
          placeholder="请输入手机号"
          keyboardType="number-pad"
          fontSize={32}
          color="black"
          style={styles.mobile}
          // The number of whoever is signed in is there to be replaced.
          selectTextOnFocus={data.mobile === mobileFilter(user.info.mobile)}
          defaultValue={data.mobile}
          format={mobileFilter}
          onChange={(text) => booking.setMobile(text)}
        />
      </Row>
      <SizedBox height={1} color="underline" />
      <Choices
        label="订场渠道"
        choices={channels}
        chosen={data.order_type}
        onChoose={cart.setDataAttr('order_type')}
      />
      <Choices
        label="收款情况"
        choices={payStates}
        chosen={data.pay_status}
        onChoose={cart.setDataAttr('pay_status')}
      />
      <SizedBox height={1} color="underline" />
      <Row spread centerV height={96}>
        <Text size={28} color="black">
          {'场地费用 '}
          <Text size={32} bold color="black">
            ¥{toYuanWithFen(cart.totalFee)}
          </Text>
        </Text>
        <Row centerV height={96} disabled={hasCard} onPress={editReceived}>
          <Text size={28} color="black">
            {'实收金额 '}
            <Text size={32} bold color="orange">
              ¥{booking.receivedText}
            </Text>
          </Text>
          {!hasCard && <Icons name="edit" size={28} color="label" style={styles.ml8} />}
        </Row>
      </Row>
      <MemberCardRow choice={booking.card} amount={booking.cardAmount} onPress={() => booking.card.pick()} />
      <BrandButton
        zeroMargin
        full
        color={cart.can_submit ? 'brand' : 'btnDisabled'}
        disabled={!cart.can_submit}
        style={styles.mt16}
        onPress={() => booking.submit()}
      >
        提交
      </BrandButton>
    </Card>
  );
});
