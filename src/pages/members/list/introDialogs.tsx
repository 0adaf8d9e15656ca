import { Box } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { confirm, notice } from 'kovan-state/alerts';
import { createStyle } from 'kovan-style/style';
import { Fragment } from 'react';

const answers = [
  [
    '场馆上线前添加会员有什么好处？',
    '场馆上线后会员将收到场馆上线短信通知，会员将可以使用会员余额进行订场支付',
  ],
  ['会员管理系统支持手动修改会员余额吗？', '支持，上线后余额有错误或有变化可随时修改'],
  [
    '会员管理系统支持场馆内线下消费手动添加记账吗？',
    '支持，会员管理系统支持会员在场馆内线下消费，馆长手动添加记账',
  ],
];

const styles = createStyle({ pairs: { alignSelf: 'stretch', gap: 16, paddingTop: 8 } });

const Content = () => (
  <Box style={styles.pairs}>
    {answers.map(([question, answer], index) => (
      <Fragment key={question}>
        {index > 0 && <Box height={2} color="underline" style={styles.mtb8} />}
        <Text bold size={28} lineHeight={42} color="black">
          {question}
        </Text>
        <Box color="bg" borderRadius={12} padding={20}>
          <Text size={28} lineHeight={42} color="text2">
            {answer}
          </Text>
        </Box>
      </Fragment>
    ))}
  </Box>
);

const body = { component: <Content />, padding: 32 };

export const VipSettingIntroDialog = {
  show: () => notice({ ...body, title: '设置说明', alertText: '知道了' }),
};

export const VipNoMemberConfirmDialog = {
  show: () => confirm({ ...body, title: '您确定没有会员要添加吗？', cancelText: '返回' }),
};
