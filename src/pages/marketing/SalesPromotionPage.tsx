import { Box } from 'kovan-component/Box';
import { TextInput } from 'kovan-component/input';
import { Card } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { CardPage } from '@/components/form/FormPage';
import { NotAIVenueTip } from '@/components/robot/NotAIVenueTip';

const styles = createStyle({ card: { gap: 24 }, text: { textAlignVertical: 'top' } });

/**
 * Shows the message with which the robot promotes courts. Edits are lost, because the servers don't store the
 * message yet.
 */
export default observer(function SalesPromotionPage() {
  if (!rootStore.stadium.is_ai)
    return (
      <CardPage>
        <NotAIVenueTip />
      </CardPage>
    );
  return (
    <CardPage>
      <Card color="white" padding={32} style={styles.card}>
        <Text bold size={32} color="black" role="heading">
          订单营销机器人设置
        </Text>
        <Box height={200} padding={24} borderRadius={16} bcolor="underline" style={styles.bw2}>
          <TextInput
            multiline
            fontSize={28}
            accessibilityLabel="营销内容"
            placeholder="请填写你的营销内容"
            defaultValue="我在场馆等你来约茶！"
            style={styles.text}
          />
          <Text right size={28} color="text2">
            <Text color="brandText">10</Text>/20
          </Text>
        </Box>
        <Text size={26} color="text2">
          注：营销推广可以自己设置一条。
        </Text>
      </Card>
    </CardPage>
  );
});
