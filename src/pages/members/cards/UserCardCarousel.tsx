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
  /** The slider has come to rest on that entry. */
  onSnapToItem?: (index: number) => void;
}

const isPlaceholder = (entry: CardEntry): entry is CardPlaceholder => Boolean(entry.isSettingCard);

/** A member's cards side by side. It takes the whole width of the page, and keeps its edges by itself. */
export function UserCardCarousel({ cardList, onSnapToItem, style, ...shared }: UserCardCarouselProps) {
  if (!cardList?.length) return null;
  const isAlone = cardList.length === 1;
  const look = isAlone ? undefined : styles.flex;
  const plates = cardList.map((entry) =>
    isPlaceholder(entry) ? (
      <SettingCardItemView key="placeholder" {...shared} item={entry} style={look} />
    ) : (
      <UserCardItemView
        key={entry.id}
        {...shared}
        item={entry}
        invalid={isAlone && !shared.editDisable}
        style={look}
      />
    ),
  );
  if (isAlone) return <Column style={[styles.plr16, style]}>{plates}</Column>;
  return (
    <Carousel edge={16} pageWidth={680} sneak={22} onPageChange={onSnapToItem} style={style}>
      {plates}
    </Carousel>
  );
}
