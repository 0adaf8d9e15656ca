import { DangerButton, OutlineButton } from 'kovan-component/ActionButton';
import { Row } from 'kovan-component/layout';
import { confirm, sendChange } from 'kovan-state/alerts';
import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { linkTo } from 'kovan-state/routes';
import { useRequest } from 'kovan-state/useRequest';
import { styles } from 'kovan-style/style';
import { ignoreFailure } from 'kovan-util/failure';
import { toYuanWithFen } from 'kovan-util/money';
import { CardFace, FaceText, FaceValueItem } from '@/components/cardFace/CardFace';
import { CardPlate, type CardPlateProps } from '@/components/cardFace/CardPlate';
import { getValidityLine, isValueCard, kindOf, toNumber } from '@/components/cardFace/wording';
import type { VenueMember } from '@/stores/members/memberService';
import { type MemberCard, vipSettingService } from '@/stores/members/vipSettingService';
import { afterOrderChange } from '@/stores/orders/changes';
import { mayEditBalance } from './mayEditBalance';

export interface UserCardProps extends Pick<CardPlateProps, 'style'> {
  item: MemberCard;
  /**
   * The card's holder. Passed on to the screens that open from here, because the store may hold another
   * member by then.
   */
  member: VenueMember;
  navigation: Navigator;
  /** Whether to treat the card as valid, whatever its status. */
  forceEnable?: boolean;
  showSeal?: boolean;
  editDisable?: boolean;
  disablePress?: boolean;
  /** Whether to show a button to raise the balance, if the venue is allowed to edit it. */
  withBalanceButton?: boolean;
  /**
   * Whether to show a button to void the card, if the servers allow it. Says nothing about the card's
   * validity, despite the name.
   */
  invalid?: boolean;
}

const seals: Record<string, string> = { unpublished: '未上架', off: '已下架' };

function VoidButton({ item, disabled }: UserCardProps & { disabled: boolean }) {
  const { id, status, balance } = item;
  const { data } = useRequest(() => vipSettingService.getVipCardInvalid(id), [id, status, balance], {
    quiet: true,
  });
  const onPress = async () => {
    if (!(await confirm({ title: '确认是否作废该会员卡?', danger: true }))) return;
    await sendChange('members.voidCard', {
      send: () => vipSettingService.postVipCardInvalid(id),
      reload() {
        void rootStore.stadiumVipSetting.fetchCards();
        afterOrderChange();
      },
    });
  };
  return toNumber(data) > 0 ? (
    <DangerButton small disabled={disabled} onPress={() => ignoreFailure(onPress())}>
      作废
    </DangerButton>
  ) : null;
}

/**
 * A member's card as the venue sees it. A tap opens its details, the buttons edit its benefits and balance.
 */
export function UserCardItemView(props: UserCardProps) {
  const { item, member, navigation, editDisable, showSeal = true } = props;
  const isValid = Boolean(props.forceEnable) || Number(item.status) === 1;
  const isLocked = Boolean(editDisable) || (isValueCard(item) && toNumber(item.balance) <= 0);
  const sealText = seals[String(item.status)] ?? (showSeal && !isValid ? '已失效' : '');
  const actions = (
    <>
      {props.invalid && <VoidButton {...props} disabled={isLocked} />}
      {!isLocked && props.withBalanceButton && isValid && mayEditBalance(item) && (
        <OutlineButton
          small
          navigation={navigation}
          {...linkTo('StadiumInfoSettingVipEditStadiumBalance', { cardInfo: item, userInfo: member })}
        >
          编辑余额
        </OutlineButton>
      )}
      {!isLocked && (
        <OutlineButton
          small
          navigation={navigation}
          {...linkTo('StadiumInfoSettingVipCardEditDate', { item, member })}
        >
          编辑权益
        </OutlineButton>
      )}
    </>
  );
  const face = (
    <CardFace kind={kindOf(item)} minHeight={240} isValid={isValid} sealText={sealText}>
      <FaceValueItem isClientB item={item} money={item.balance} discount={item.discount_rate} />
      <FaceText>{getValidityLine(item)}</FaceText>
      <Row wrap style={styles.between}>
        <FaceText style={styles.mr16}>{item.card_code ? `NO.${item.card_code}` : ''}</FaceText>
        <FaceText>面值: {toNumber(item.face_value) ? `¥${toYuanWithFen(item.face_value)}` : '-'}</FaceText>
      </Row>
    </CardFace>
  );
  const openDetail = () =>
    navigation.navigate('StadiumInfoSettingVipCardDetail', { item, member, editDisable });
  return (
    <CardPlate
      name={item.card_name}
      actions={actions}
      face={face}
      onPress={props.disablePress ? undefined : openDetail}
      style={props.style}
    />
  );
}
