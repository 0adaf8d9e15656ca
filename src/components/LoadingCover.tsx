import { Center, SizedBox } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { LoadingPure } from './LoadingPure';

export const LoadingCover = () => (
  <Center flex full color="black">
    <LoadingPure />
    <SizedBox height={24} />
    <Text size={24} color="white80">
      加载中...
    </Text>
  </Center>
);
