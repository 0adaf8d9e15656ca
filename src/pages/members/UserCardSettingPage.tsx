import { BottomBar } from 'kovan-component/BottomBar';
import { Card, Row } from 'kovan-component/layout';
import { SafeView, type SafeViewHandle } from 'kovan-component/SafeView';
import { SwitchRow } from 'kovan-component/SwitchRow';
import { LoadingOrError } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { useRequest } from 'kovan-state/useRequest';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import type { TextInput } from 'react-native';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { validateSetting } from '@/stores/members/cardSetting';
import { RuleCard } from './RuleCard';

/**
 * Settings for the sale of membership cards: whether the venue sells them, and the kinds of card with their
 * prices.
 */
export default observer(function UserCardSettingPage({ navigation }: ScreenProps) {
  const setting = rootStore.stadiumVipSetting;
  const screen = useRef<SafeViewHandle>(null);
  const inputs = useRef(new Map<string, TextInput | null>()).current;
  const { data, failure, reload } = useRequest(async () => ({ data: await setting.fetchInfo() }), [], {
    quiet: true,
  });
  useLeaveQuestion(navigation, () => Boolean(data) && setting.isChanged);

  function add() {
    setting.addRechargeRule();
    screen.current?.scrollToEndWithDelay(100);
  }

  const fault = data && validateSetting(setting.data);

  function save() {
    if (fault) inputs.get(fault.field)?.focus();
    setting.submit();
  }

  const bar = (
    <BottomBar
      text="完成"
      disabled={!data}
      missing={fault?.message}
      onMissing={save}
      busy={setting.loading('save')}
      onPress={save}
    />
  );
  if (!data)
    return (
      <SafeView bottomBar={bar}>
        <LoadingOrError failure={failure} onRetry={reload} />
      </SafeView>
    );
  return (
    <SafeView ref={screen} keyboard bottomBar={bar}>
      <Text size={26} color="white" style={[styles.plr48, styles.ptb24]}>
        是否启用会员卡
      </Text>
      <Card color="white" overflow="hidden">
        <SwitchRow label="会员卡" enable={setting.enable} onChange={setting.toggle} />
      </Card>
      <Text size={20} lineHeight={32} color="brand" style={[styles.pl48, styles.pr100, styles.ptb16]}>
        如果有会员优惠，请开启进行设置。球友将可以在场馆详情页购买会员卡或充值。
      </Text>
      {setting.enable && (
        <>
          <Row
            spread
            centerV
            height={88}
            style={styles.plr48}
            accessibilityLabel="添加充值设置"
            onPress={add}
          >
            <Text size={28} color="white">
              充值设置 <Text color="text2Dark">(元)</Text>
            </Text>
            <Icons name="add_" size={40} color="brand" />
          </Row>
          {setting.data.recharge_rules.map((rule, at) => (
            <RuleCard key={at} rule={rule} at={at} inputs={inputs} />
          ))}
        </>
      )}
    </SafeView>
  );
});
