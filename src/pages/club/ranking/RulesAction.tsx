/*
 * Puts a button in the page header that opens a notice with the rules of the ranking. The notice's
 * content is built once, when the module loads, and each tap shows that same element.
 */
import { Box } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { notice } from 'kovan-state/alerts';
import { createStyle } from 'kovan-style/style';
import { HeaderAction } from '@/components/screen/HeaderBar';

const rules = [
  '1、挑战活动，获胜一局，参与者获得荣誉值10分，发起者双倍积分；',
  '2、排行按荣誉值高低、按月度、季度、年度累计；',
  '3、荣誉值上报由球友自觉上报，平台将以站内消息、俱乐部消息推送给参加该挑战的球友，也可在“我的活动”中查看；',
  '4、荣誉值隔月上报无效，请在当月最后一日23:59:59之前上报',
];

const styles = createStyle({ rules: { gap: 16 } });

/**
 * The text of a rule is also its key, so no two rules may have the same wording.
 */
const content = (
  <Box style={styles.rules}>
    {rules.map((rule) => (
      <Text key={rule} size={30} lineHeight={46} color="text2">
        {rule}
      </Text>
    ))}
  </Box>
);

const show = () => notice({ title: '排行说明', contentText: content, alertText: '知道了' });

/** Header button that explains how the ranking works. */
export default () => <HeaderAction onPress={show}>排行规则</HeaderAction>;
