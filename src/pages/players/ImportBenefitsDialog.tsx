import { Box } from 'kovan-component/Box';
import { balanced } from 'kovan-component/DialogCard';
import { Text } from 'kovan-component/text';
import { confirm, notice } from 'kovan-state/alerts';
import { createStyle } from 'kovan-style/style';

const benefits = [
  '1、球友可以接收到场馆上线的短信通知',
  '2、馆长可以对已导入的球友进行分组，组建场馆自己的俱乐部，便于推送活动通知、组织比赛、打球接龙，促进球友客情，增加球友打球频率，提高收益。',
  '3、平台可以为场馆做精准用户宣传推广',
];

const styles = createStyle({ lines: { alignSelf: 'stretch', gap: 16 } });
const line = { size: 28, lineHeight: 42, color: 'black' };

const Content = () => (
  <Box style={styles.lines}>
    <Text {...line} style={balanced}>
      导入用户（球友）信息上线后有以下
      <Text {...line} bold color="danger">
        三项好处
      </Text>
    </Text>
    <Box color="bg" borderRadius={12} padding={24} style={styles.lines}>
      {benefits.map((text) => (
        <Text key={text} {...line} color="text2">
          {text}
        </Text>
      ))}
    </Box>
  </Box>
);

const dialogProps = { component: <Content />, padding: 32 };

/** Tells the manager of a venue that isn't online yet why they should import its players. */
export const ImportBenefitsDialog = {
  show: () => notice({ ...dialogProps, title: '重要信息', alertText: '知道了' }),
};

export const NoPlayersDialog = {
  show: () => confirm({ ...dialogProps, title: '您确定不添加用户？' }),
};
