import { OutlineButton } from 'kovan-component/ActionButton';
import { Row } from 'kovan-component/layout';
import { alert } from 'kovan-state/alerts';
import { ifSameVenue } from 'kovan-state/scope';
import { toastFail } from 'kovan-state/toast';
import { styles } from 'kovan-style/style';
import { Failure } from 'kovan-util/failure';
import { useState } from 'react';
import { CardFace, FaceText } from '@/components/cardFace/CardFace';
import { CardPlate } from '@/components/cardFace/CardPlate';
import { applyService } from '@/stores/apply/applyService';
import { cardKinds } from '@/stores/members/vipSettingService';
import type { UserCardProps } from './UserCardItemView';

/** Shown in place of a card while the member has none. */
export interface CardPlaceholder {
  isSettingCard: true;
  stadium_id: number;
  /** The member's id. */
  vip_id?: number;
}

export interface SettingCardProps extends Pick<UserCardProps, 'member' | 'navigation' | 'style'> {
  item: CardPlaceholder;
  showEdit?: boolean;
}

/** An empty card for a member who has none yet, with a button to set one up. */
export function SettingCardItemView(props: SettingCardProps) {
  const { item, member, navigation, showEdit = true } = props;
  const [busy, setBusy] = useState(false);

  async function open() {
    setBusy(true);
    try {
      const about = { stadium_id: item.stadium_id, vip_id: item.vip_id ?? 0 };
      await ifSameVenue(applyService.postCheckOp('vip', 'setting-card', about));
      if (navigation.isFocused()) navigation.navigate('StadiumInfoSettingVipCardInput', { member });
    } catch (cause) {
      const failure = Failure.from(cause);
      const follow = (way: unknown) =>
        way === 'page:manage-vipcard' && navigation.navigate('StadiumInfoSettingVipCard');
      if (!alert().tapDialog(failure, follow)) toastFail(failure.message);
    } finally {
      setBusy(false);
    }
  }

  const button = (
    <OutlineButton small busy={busy} onPress={open}>
      设置会员卡
    </OutlineButton>
  );
  const face = (
    <CardFace kind={cardKinds.storedDiscount} minHeight={240}>
      <FaceText size={36} lineHeight={76}>
        余额 + 订场折扣
      </FaceText>
      <Row style={styles.between}>
        <FaceText>有效期: 待设置</FaceText>
        <FaceText>{'面值:  —'}</FaceText>
      </Row>
    </CardFace>
  );
  return <CardPlate name="录入会员信息" actions={showEdit && button} face={face} style={props.style} />;
}
