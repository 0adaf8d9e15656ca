import { BottomBar } from 'kovan-component/BottomBar';
import { Column } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { Empty, Failed, Loading } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { confirm } from 'kovan-state/alerts';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { useRequest } from 'kovan-state/useRequest';
import { createStyle } from 'kovan-style/style';
import { toYuanWithFen } from 'kovan-util/money';
import { useState } from 'react';
import { ScrollView } from 'react-native';
import { cardKinds, type MemberCard, vipSettingService } from '@/stores/members/vipSettingService';
import { CardOption } from './CardOption';

export interface BlockVipPickParams {
  /** The venue's id. */
  id?: number;
  /** Id of the previously chosen card. */
  cardid?: number;
  mobile?: string;
  /** Called with the chosen card, or `undefined` if none is chosen. */
  doBack?: (card?: MemberCard) => void;
}

const styles = createStyle({
  cards: { gap: 24, marginTop: 24 },
  band: { paddingHorizontal: 32, paddingVertical: 20 },
});

/** Returns a summary of the chosen card: its balance and discount. */
function choiceSummary({ balance, card_type, discount_rate = 100 }: MemberCard): string {
  const money = balance > 0 ? `，共计余额${toYuanWithFen(balance)}元` : '';
  const hasDiscount = Number(card_type) === cardKinds.discount && discount_rate < 100;
  return `已选1张${money}${hasDiscount ? `，可享订场${discount_rate / 10}折` : ''}`;
}

/**
 * Lets the manager choose one of a player's membership cards, or none. The page has a light background, like
 * the booking forms that open it.
 */
export default function BlockVipPickPage(screen: ScreenProps<'BlockVipPick'>) {
  const { id = 0, cardid = 0, mobile = '', doBack } = getParams(screen);
  const {
    data: cards,
    loading,
    failure,
    reload,
  } = useRequest(() => vipSettingService.postListVipCard({ stadium_id: id, mobile }), [id, mobile]);
  const [pickedId, setPickedId] = useState(cardid);
  const card = cards?.find((one) => one.id === pickedId);

  const submit = async () => {
    if (doBack && !card && !(await confirm({ title: '确认不选择会员卡?' }))) return;
    // Ignore a fast second tap: it would close the form beneath as well.
    if (!screen.navigation.isFocused()) return;
    doBack?.(card);
    screen.navigation.goBack();
  };

  const bar = <BottomBar text="确定" onPress={submit} />;
  if (!cards?.length)
    return (
      // If the player has no cards, the button is only needed if the booking form still holds a card that has
      // been used up. A tap then removes that card from the form.
      <SafeView style={styles.bgBack} {...(cards !== undefined && cardid > 0 && { bottomBar: bar })}>
        {failure ? (
          <Failed failure={failure} onRetry={reload} />
        ) : !loading ? (
          <Empty text="暂无可用会员卡" />
        ) : (
          <Loading />
        )}
      </SafeView>
    );
  const footer = (
    <>
      {card && (
        <Column color="chosen" aria-live="polite" style={styles.band}>
          <Text size={28} color="brandText">
            {choiceSummary(card)}
          </Text>
        </Column>
      )}
      {bar}
    </>
  );
  return (
    <SafeView style={styles.bgBack} bottomBar={footer}>
      <ScrollView contentContainerStyle={[styles.plr32, styles.ptb32]}>
        <Text size={32} bold color="black">{`会员卡 (${cards.length})`}</Text>
        <Column role="radiogroup" accessibilityLabel="会员卡" style={styles.cards}>
          {cards.map((one) => (
            <CardOption
              key={one.id}
              card={one}
              chosen={one.id === pickedId}
              onPress={() => setPickedId(one.id === pickedId ? 0 : one.id)}
            />
          ))}
        </Column>
      </ScrollView>
    </SafeView>
  );
}
