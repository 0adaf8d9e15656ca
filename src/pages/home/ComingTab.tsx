import { Center } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { comingText } from 'kovan-state/stores/nav';

export const ComingTab = () => (
  <Center flex color="black">
    <Text size={28} color="white50">
      {comingText}
    </Text>
  </Center>
);
