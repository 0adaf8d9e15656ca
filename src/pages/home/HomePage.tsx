import { BrandButton } from 'kovan-component/button';
import { Center } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';

export default observer(() => (
  <Center flex color="bg">
    <Text bold size={40}>
      {rootStore.stadium?.name}
    </Text>
    <BrandButton width={400} onPress={rootStore.user.logout}>
      退出登录
    </BrandButton>
  </Center>
));
