import { MainButton } from 'kovan-component/ActionButton';
import { Column } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { Empty, Failed, Loading } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { confirm } from 'kovan-state/alerts';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { useAnswer } from 'kovan-state/useAnswer';
import { createStyle, getSize } from 'kovan-style/style';
import { toYuanWithFen } from 'kovan-util/money';
import { useState } from 'react';
import { ScrollView } from 'react-native';
import { cardKinds, type MemberCard, vipSettingService } from '@/stores/members/vipSettingService';
import { CardOption } from './CardOption';

interface Params {
  /** The venue. */
  id?: number;
  /** The card that is chosen so far. */
  cardid?: number;
  mobile?: string;
  /** Gets the chosen card, or nothing. */
  doBack?: (card?: MemberCard) => void;
}

const styles = createStyle({
  cards: { padding: 32, gap: getSize(24) },
  bar: { paddingHorizontal: 32, paddingVertical: 20 },
});

/** What the chosen card brings. */
function pickText({ balance, card_type, discount_rate = 100 }: MemberCard): string {
  const money = balance > 0 ? `，共计余额${toYuanWithFen(balance)}元` : '';
  const isReduced = Number(card_type) === cardKinds.discount && discount_rate < 100;
  return `已选1张${money}${isReduced ? `，可享订场${discount_rate / 10}折` : ''}`;
}

/** Chooses at most one of a player's membership cards. */
export default function BlockVipPickPage(screen: ScreenProps<Params>) {
  const { id = 0, cardid = 0, mobile = '', doBack } = getParams(screen);
  const {
    data: cards,
    loading,
    failure,
    reload,
  } = useAnswer(() => vipSettingService.postListVipCard({ stadium_id: id, mobile }), [id, mobile]);
  const [picked, setPicked] = useState(cardid);
  const card = cards?.find((one) => one.id === picked);

  const submit = async () => {
    if (doBack && !card && !(await confirm({ title: '确认不选择会员卡?' }))) return;
    doBack?.(card);
    screen.navigation.goBack();
  };

  if (!cards?.length)
    return (
      <SafeView>
        {failure ? (
          <Failed failure={failure} onRetry={reload} />
        ) : !loading ? (
          <Empty text="暂无可用会员卡" />
        ) : (
          <Loading />
        )}
      </SafeView>
    );
  return (
    <SafeView>
      <ScrollView contentContainerStyle={styles.cards}>
        <Text size={32} bold color="white">{`会员卡 (${cards.length})`}</Text>
        {cards.map((one) => (
          <CardOption
            key={one.id}
            card={one}
            chosen={one.id === picked}
            onPress={() => setPicked(one.id === picked ? 0 : one.id)}
          />
        ))}
      </ScrollView>
      {card && (
        <Column color="chosen" style={styles.bar}>
          <Text size={28} color="brandText">
            {pickText(card)}
          </Text>
        </Column>
      )}
      <Column color="white" style={styles.bar}>
        <MainButton onPress={submit}>确定</MainButton>
      </Column>
    </SafeView>
  );
}
