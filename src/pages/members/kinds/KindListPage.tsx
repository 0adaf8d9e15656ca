import { BottomBar } from 'kovan-component/BottomBar';
import { Card, Column, Positioned, Row } from 'kovan-component/layout';
import { SafeView, type SafeViewHandle } from 'kovan-component/SafeView';
import { SwitchRow } from 'kovan-component/SwitchRow';
import { Empty, FailureBar, LoadingOrError } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { CardItemMore } from '@/components/cardFace/CardItemMore';
import { CardPage } from '@/components/form/FormPage';
import type { KindWithId } from '@/stores/members/sameKinds';

const styles = createStyle({ kinds: { flexGrow: 1, gap: 24 } });

const saleStates: Record<string, { statusTxt: string; sealText?: string } | undefined> = {
  on: { statusTxt: '停止销售' },
  off: { statusTxt: '重新上架', sealText: '已下架' },
  unpublished: { statusTxt: '上架销售', sealText: '未上架' },
};

async function toggleSale(kind: KindWithId) {
  const { postOffVipCard, postOnVipCard } = rootStore.stadiumVipSetting;
  const [title, confirmText, send] =
    kind.status === 'on'
      ? (['确定下架停止销售此会员卡？', '下架停止销售', postOffVipCard] as const)
      : (['确定上架销售此会员卡？', '上架销售', postOnVipCard] as const);
  if (await confirm({ title, confirmText })) await send(kind);
}

const openForm = (params: object) => rootStore.nav.navigate('StadiumInfoSettingVipCardAdd', params);
const edit = (kind: KindWithId) => openForm({ isAddPage: false, title: '会员卡设置', kind });

/** Lists the venue's kinds of membership card, and starts or stops their sale. */
export default observer(function KindListPage() {
  const setting = rootStore.stadiumVipSetting;
  const { rechargeRules: kinds, cardsFailure: failure, fetchCards } = setting;
  const isOn = setting.status !== 0;
  const screen = useRef<SafeViewHandle>(null);
  const { venue } = currentScope();
  useEffect(() => {
    if (venue) void fetchCards();
  }, [venue, fetchCards]);

  // After a kind of card has been added, scroll to the top, where it appears.
  const add = () => openForm({ isAddPage: true, onAdded: () => screen.current?.scrollToTop() });
  const bar = <BottomBar text="新增会员卡" disabled={!isOn} onPress={add} />;
  if (!kinds)
    return (
      <SafeView bottomBar={bar}>
        <LoadingOrError failure={failure} onRetry={fetchCards} />
      </SafeView>
    );
  return (
    <CardPage ref={screen} bottomBar={bar}>
      <FailureBar text={failure?.message} onRetry={fetchCards} />
      <Card color="white" overflow="hidden">
        <SwitchRow label="会员卡" enable={isOn} onChange={setting.postChangeStatus} />
      </Card>
      <Column style={styles.kinds}>
        <Row centerV style={styles.plr48}>
          <Icons name="check" size={28} color="text2Dark" />
          <Text size={26} color="text2Dark" style={styles.ml12}>
            会员卡过期前7天短信提醒球友
          </Text>
        </Row>
        <Text bold size={32} color="white" style={[styles.plr48, styles.pt8]}>
          会员卡设置
        </Text>
        {!kinds.length && <Empty text="暂未设置会员卡" />}
        {kinds.map((kind) => (
          <CardItemMore
            key={kind.id}
            isSale
            isClientB
            bottomType="more"
            style={styles.mlr16}
            item={kind}
            card={{ disable_time_list: setting.getDisableBusinessTimeArr(kind) }}
            {...saleStates[kind.status]}
            {...(isOn && { onChangeStatus: toggleSale, onItemPress: edit })}
          />
        ))}
        {!isOn && <Positioned color="rgba(30,30,30,0.4)" style={StyleSheet.absoluteFill} />}
      </Column>
    </CardPage>
  );
});
