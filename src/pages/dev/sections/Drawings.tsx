/*
 * Draws the illustrations on two grounds, then membership cards in their list, detail and search
 * forms. One base record, held, feeds the cards, and each use spreads it and adds the fields that
 * differ.
 */
import { Column, Row } from 'kovan-component/layout';
import { Illustration } from 'kovan-icon/Illustration';
import { toastInfo } from 'kovan-state/toast';
import { styles } from 'kovan-style/style';
import { CardFace, FaceValueItem } from '@/components/cardFace/CardFace';
import { CardItemMore } from '@/components/cardFace/CardItemMore';
import { CardItemSearch } from '@/components/cardFace/CardItemSearch';
import { VipCardItem } from '@/components/cardFace/VipCardItem';
import { cardKinds } from '@/stores/members/vipSettingService';

/**
 * The const assertion keeps the literal names, which Illustration's name prop can check; a plain
 * array would widen them to string.
 */
const names = ['robot', 'empty', 'offline', 'person', 'logo'] as const;

/**
 * Has no card_type of its own, so each use below decides whether to add one.
 */
const held = {
  id: 1,
  stadium_name: '飞羽智能羽毛球馆',
  card_code: '8800126',
  balance: 88000,
  discount_rate: 85,
  recharge_time: '2026-09-17',
  valid_time_end: '2027-09-17',
};
/**
 * Gives one card for each value in cardKinds, so a new kind shows up here without an edit. The
 * last card has status 0 and no card_type.
 */
const cards = [
  ...Object.values(cardKinds).map((card_type) => ({ ...held, card_type })),
  { ...held, status: 0 },
];

/**
 * Cards are keyed by index because they share the same id; the array is constant, so the order
 * cannot shift.
 */
export const Drawings = () => (
  <>
    {['black', 'bg'].map((ground) => (
      <Row key={ground} spread centerV padding={16} color={ground}>
        {names.map((name) => (
          <Illustration key={name} name={name} width={124} />
        ))}
      </Row>
    ))}
    {cards.map((card, index) => (
      <Column key={index} width={686} style={styles.mt16}>
        <VipCardItem item={card} borderRadius={16} />
      </Column>
    ))}
    <Column width={686} style={styles.mt16}>
      <CardItemMore
        item={{ card_name: '自带底栏的卡', card_type: cardKinds.discount }}
        card={{ ...held, card_type: cardKinds.discount }}
        renderBottomView={() => (
          <CardFace kind={cardKinds.discount} minHeight={240}>
            <FaceValueItem
              forceShowMoney
              item={{ card_type: cardKinds.discount }}
              money={88000}
              discount={85}
            />
          </CardFace>
        )}
      />
    </Column>
    <Column width={686} style={styles.mt16}>
      <CardItemSearch
        item={{ ...held, card_type: cardKinds.storedDiscount, face_value: 100000, sale_price: 90000 }}
        statusTxt="已失效"
        onItemPress={({ card_code }) => toastInfo(`NO.${card_code}`)}
      />
    </Column>
  </>
);
