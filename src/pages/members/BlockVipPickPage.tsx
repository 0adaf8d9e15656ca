import { BrandButton } from 'kovan-component/button';
import { Column, Positioned } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import { TipText } from 'kovan-component/tips';
import { Icon } from 'kovan-icon/Icon';
import { confirm } from 'kovan-state/alerts';
import type { Navigator } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { toastInfo } from 'kovan-state/toast';
import { createStyle, getSize } from 'kovan-style/style';
import { Failure } from 'kovan-util/failure';
import { toYuanWithFen } from 'kovan-util/money';
import { useEffect, useState } from 'react';
import { ScrollView } from 'react-native';
import { type MemberCard, vipSettingService } from '@/stores/members/vipSettingService';
import { CardFace } from './CardFace';

interface Params {
  /** The venue. */
  id?: number;
  /** The card that is chosen so far. */
  cardid?: number;
  mobile?: string;
  /** Gets the chosen card, or nothing. */
  doBack?: (card?: MemberCard) => void;
}

const discountCard = 2;
const styles = createStyle({
  cards: { padding: 32, gap: getSize(24) },
  check: { right: 24, top: 24 },
  pick: { backgroundColor: '#FFF8E1', padding: 20 },
  foot: { backgroundColor: '#fff', padding: 16 },
});

/** What the chosen card brings. */
function pickText({ balance, card_type, discount_rate = 100 }: MemberCard): string {
  const money = balance > 0 ? `，共计余额${toYuanWithFen(balance)}元` : '';
  const isReduced = Number(card_type) === discountCard && discount_rate < 100;
  return `已选1张${money}${isReduced ? `，可享订场${discount_rate / 10}折` : ''}`;
}

/** Chooses at most one of a player's membership cards. */
export default function BlockVipPickPage(screen: { navigation: Navigator; route: { params?: Params } }) {
  const { id = 0, cardid = 0, mobile = '', doBack }: Params = getParams(screen) ?? {};
  const [cards, setCards] = useState<MemberCard[]>();
  const [picked, setPicked] = useState(cardid);
  const card = cards?.find((one) => one.id === picked);

  useEffect(() => {
    vipSettingService.postListVipCard({ stadium_id: id, mobile }).then(
      ({ data }) => setCards(data ?? []),
      (cause) => {
        toastInfo(Failure.from(cause).message);
        setCards([]);
      },
    );
  }, [id, mobile]);

  const submit = async () => {
    if (doBack && !card && !(await confirm({ title: '确认不选择会员卡?' }))) return;
    doBack?.(card);
    screen.navigation.goBack();
  };

  if (!cards?.length)
    return (
      <SafeView style={{ backgroundColor: '#F4F4F4' }}>{cards && <TipText text="暂无可用会员卡" />}</SafeView>
    );
  return (
    <SafeView>
      <ScrollView contentContainerStyle={styles.cards}>
        <Text size={32} bold color="white">{`会员卡 (${cards.length})`}</Text>
        {cards.map((one) => (
          <Column
            key={one.id}
            accessibilityRole="radio"
            aria-checked={one.id === picked}
            onPress={() => setPicked(one.id === picked ? 0 : one.id)}
          >
            <CardFace card={one} />
            <Positioned style={styles.check}>
              <Icon name={one.id === picked ? 'checkbox_checked' : 'checkbox'} />
            </Positioned>
            {(one.reason || one.remark) && (
              <Text size={24} color={one.reason ? 'badge' : 'placeholder'} style={styles.mt16}>
                {one.reason || one.remark}
              </Text>
            )}
          </Column>
        ))}
      </ScrollView>
      {card && (
        <Text size={26} color="orange" style={styles.pick}>
          {pickText(card)}
        </Text>
      )}
      <Column style={styles.foot}>
        <BrandButton zeroMargin full onPress={submit}>
          确定
        </BrandButton>
      </Column>
    </SafeView>
  );
}
