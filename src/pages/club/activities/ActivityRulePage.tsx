import { SafeView } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';

const styles = createStyle({ page: { padding: 32, gap: 24 } });

const rules = [
  '1、球友发起活动即也参与活动；馆长发起活动有特权可选择不参与；',
  '2、活动订场费用分摊只支持Kovan余额自动支付，不支持其他支付方式；',
  '3、订场费支付保证：活动结束后，订场费用按场地费分摊方式从Kovan余额自动支付，发起人/参与人请保证Kovan余额不低于活动订场费用全额（最终金额按分摊规则支付）；',
  '4、活动发起后，有球友报名参与，发起人不可取消活动；',
  '5、活动发起成功后，发起人/参与人均不可取消活动；',
  '6、为了场馆场地的正常预订，离活动开始时间前8小时，若活动未发起成功，俱乐部将自动取消该活动；',
  '7、常规打：以打球运动为主；竞技打：以球技切磋为主；',
  '8、场地费分摊：AA：大家一起平摊；AB：发起人付一半，剩下的其他人平摊；发起人买单：发起人请客；',
];

/** These rules are highlighted, because forgetting them costs money. */
const warnings = [
  '9、发起活动成功后，发起人/参与人是否实际参加活动均需承担对应场地费分摊；',
  '10、平台及俱乐部不受理活动纠纷，例如：报名后没有参与活动而导致活动无法正常进行等。',
];

export default function ActivityRulePage() {
  return (
    <SafeView scrollable style={styles.page}>
      {[...rules, ...warnings].map((rule) => (
        <Text key={rule} size={30} lineHeight={48} color={warnings.includes(rule) ? 'white' : 'text2Dark'}>
          {rule}
        </Text>
      ))}
    </SafeView>
  );
}
