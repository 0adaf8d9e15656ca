import { Box } from 'kovan-component/Box';
import { ItemInput } from 'kovan-component/itemInput';
import { Card } from 'kovan-component/layout';
import { LoadingOrError } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { useRequest } from 'kovan-state/useRequest';
import { createStyle } from 'kovan-style/style';
import { now } from 'kovan-util/clock';
import { dottedDate, isZero } from 'kovan-util/date';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Price } from '@/components/Amount';
import { SummaryDialog } from '@/components/dialog/SummaryDialog';
import { FormPage, Group } from '@/components/form/FormPage';
import { useForm } from '@/components/form/useForm';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { useMemberChanges } from '@/stores/members/changes';
import type { VenueMember } from '@/stores/members/memberService';
import { isValidForever } from '@/stores/members/validity';
import type { MemberCard } from '@/stores/members/vipSettingService';
import { readCard } from '../cards/readCard';
import { useMember } from '../useMember';
import { CostField, RemarkField } from './fields';
import { BalanceForm } from './moneyForms';

const styles = createStyle({ block: { paddingHorizontal: 32, paddingVertical: 32, gap: 16 } });

function renderExpired(card: MemberCard) {
  const { recharge_time: start, valid_time_end: end } = card;
  if (isValidForever(card)) return '有效日期：长期有效';
  if (now().isAfter(end, 'minute')) return '已过期';
  return isZero(start)
    ? `有效日期至：${dottedDate(end)}`
    : `有效日期：${dottedDate(start)}-${dottedDate(end)}`;
}

export interface BalanceParams {
  cardInfo?: MemberCard;
  userInfo?: VenueMember;
  refresh?: () => unknown;
  /** A link that opens this page passes `card_id` and `user_id` instead of `cardInfo` and `userInfo`. */
  card_id?: number | string;
  user_id?: number | string;
}

interface BalanceProps extends ScreenProps<'StadiumInfoSettingVipEditStadiumBalance'> {
  card: MemberCard;
  member: VenueMember;
}

const Balance = observer(function Balance({ card, member, ...screen }: BalanceProps) {
  const { refresh } = getParams(screen);
  const [store] = useState(() => new BalanceForm(member, card));
  const leave = useLeaveQuestion(screen.navigation, () => store.isChanged);
  useMemberChanges(store.reloadUnlessEdited);
  const form = useForm(store, { rules: store.rules, send: confirm });

  async function confirm() {
    await store.readCard();
    if (form.check() && screen.navigation.isFocused())
      SummaryDialog.show({ title: '余额编辑确认', rows: store.summary, send });
  }

  async function send() {
    await store.submit();
    leave();
    refresh?.();
  }

  return (
    <FormPage form={form} button="提交">
      <Text bold size={32} color="white" style={styles.plr48}>
        当前余额
      </Text>
      <Card spread color="brand" height={216} style={styles.block}>
        <Box row spread centerV>
          <Text size={28} color="black">
            余额
          </Text>
          <Text size={26} color="black" numberOfLines={1}>
            {renderExpired(store.card)}
          </Text>
        </Box>
        <Price size={50} room={12} color="black" fen={store.balance} />
      </Card>
      <Text size={32} color="white" style={[styles.plr48, styles.mt8]}>
        <Text bold>调整为</Text>
        <Text size={26} color="text2Dark">
          (修改后金额不能小于当前金额)
        </Text>
      </Text>
      <Group>
        <CostField {...form.field('cost', 'cost_desc')} label="余额" />
        <ItemInput {...form.field('cost_desc', 'remarks')} label="内容" placeholder="例：线下充值等" />
      </Group>
      <RemarkField {...form.field('remarks')} />
    </FormPage>
  );
});

function LinkedBalance(screen: ScreenProps<'StadiumInfoSettingVipEditStadiumBalance'>) {
  const { card_id, user_id } = getParams(screen);
  const member = { id: 0, user_id: Number(user_id) || 0 };
  const loadCard = async () => ({ data: await readCard({ id: Number(card_id) }, member) });
  const { data: card, failure, reload } = useRequest(loadCard, [card_id, user_id], { quiet: true });
  if (!card) return <LoadingOrError failure={failure} onRetry={reload} />;
  return <Balance {...screen} card={card} member={member} />;
}

/** Form for raising the balance of a member's card. */
export default function BalancePage(screen: ScreenProps<'StadiumInfoSettingVipEditStadiumBalance'>) {
  const { cardInfo: card, userInfo } = getParams(screen);
  const member = useMember(userInfo);
  return card ? <Balance {...screen} card={card} member={member} /> : <LinkedBalance {...screen} />;
}
