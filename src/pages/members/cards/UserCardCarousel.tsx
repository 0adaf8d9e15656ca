import { Carousel } from 'kovan-component/Carousel';
import { Column } from 'kovan-component/layout';
import { styles } from 'kovan-style/style';
import type { MemberCard } from '@/stores/members/vipSettingService';
import { type CardPlaceholder, SettingCardItemView, type SettingCardProps } from './SettingCardItemView';
import { UserCardItemView, type UserCardProps } from './UserCardItemView';

export type CardEntry = MemberCard | CardPlaceholder;

interface UserCardCarouselProps
  extends Omit<SettingCardProps, 'item'>,
    Pick<UserCardProps, 'showSeal' | 'forceEnable' | 'editDisable' | 'disablePress'> {
  cardList?: CardEntry[] | null;
  /** Called with the index of the card on which the carousel stops. */
  onSnapToItem?: (index: number) => void;
}

const isPlaceholder = (entry: CardEntry): entry is CardPlaceholder => Boolean(entry.isSettingCard);

/** A member's cards side by side. Takes the full width of the page and adds its own margins. */
export function UserCardCarousel({ cardList, onSnapToItem, style, ...shared }: UserCardCarouselProps) {
  if (!cardList?.length) return null;
  const isSingle = cardList.length === 1;
  const cardStyle = isSingle ? undefined : styles.flex;
  const cardViews = cardList.map((entry) =>
    isPlaceholder(entry) ? (
      <SettingCardItemView key="placeholder" {...shared} item={entry} style={cardStyle} />
    ) : (
      <UserCardItemView
        key={entry.id}
        {...shared}
        item={entry}
        invalid={isSingle && !shared.editDisable}
        style={cardStyle}
      />
    ),
  );
  if (isSingle) return <Column style={[styles.plr16, style]}>{cardViews}</Column>;
  return (
    <Carousel edge={16} pageWidth={680} sneak={22} onPageChange={onSnapToItem} style={style}>
      {cardViews}
    </Carousel>
  );
}
