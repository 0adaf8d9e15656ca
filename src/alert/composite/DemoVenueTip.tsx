import { Center, Column, SizedBox } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';

export const DemoVenueTip = () => (
  <Column color="white" centerH>
    <SizedBox height={36} />
    <Text bold size={36} color="black">
      您现在登录的是演示场馆
    </Text>
    <SizedBox height={36} />
    <Center width={654} height={551} borderRadius={24} gradient={{ colors: ['#FFF6DC', '#FFE08A'] }}>
      <Icons name="stadium" size={260} color="brand" />
    </Center>
    <SizedBox height={40} />
    <Text bold size={36} color="brand">
      申请入驻只需3步
      <Text bold size={48} color="brand">
        3
      </Text>
      分钟
    </Text>
    <SizedBox height={60} />
  </Column>
);
