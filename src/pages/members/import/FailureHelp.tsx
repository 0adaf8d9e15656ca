import { Box } from 'kovan-component/Box';
import { balanced, DialogTitle } from 'kovan-component/DialogCard';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';

const title = '导入失败';
const afterwards = '场馆上线后可在“订场平台-会员管理”查看或修改。';
const choices = ['您可以选择:', '1、逐个添加用户；', '2、将Excel会员数据上传云端处理：'];
const notes = [
  `处理时间约为1-3个小时，处理之后您还需逐一核对会员信息，若有问题可自行通过“会员管理设置-会员信息”进行修改； ${afterwards}`,
  afterwards,
];

const styles = createStyle({ body: { gap: 8, paddingHorizontal: 48, paddingBottom: 40 } });

/** Explains what the manager can do if the app can't read a spreadsheet. */
export const FailureHelp = () => (
  <Box color="white">
    <DialogTitle>{title}</DialogTitle>
    <Box style={styles.body}>
      <Text center size={30} lineHeight={46} color="text2" style={styles.mb16}>
        您的文件版本或文件内容格式不符
      </Text>
      {choices.map((text) => (
        <Text key={text} size={30} lineHeight={46} color="black">
          {text}
        </Text>
      ))}
      {notes.map((text) => (
        <Text key={text} size={26} lineHeight={40} color="text2" style={balanced}>
          {text}
        </Text>
      ))}
    </Box>
  </Box>
);
