import { Image } from 'kovan-component/image';
import { Column, SizedBox } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';

export const DemoVenueTip = () => (
  <Column color="white" centerH>
    <SizedBox height={36} />
    <Text bold size={36} color="black">
      您现在登录的是演示场馆
    </Text>
    <SizedBox height={36} />
    <Image
      aria-hidden
      source={require('@/assets/dialogs/demo-venue.webp')}
      width={654}
      height={551}
      borderRadius={16}
    />
    <SizedBox height={40} />
    <Text bold size={36} color="brandText">
      申请入驻只需3步
      <Text bold size={48} color="brandText">
        3
      </Text>
      分钟
    </Text>
    <SizedBox height={60} />
  </Column>
);
