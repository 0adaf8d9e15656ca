/*
 * Fills a tab with a black background, a robot picture and the centred `comingText`, which is
 * defined alongside the navigation store.
 */
import { Column } from 'kovan-component/layout';
import { Blank } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { Art } from 'kovan-icon/Art';
import { comingText } from 'kovan-state/stores/nav';

export const ComingTab = () => (
  <Column flex color="black">
    <Blank picture={<Art name="robot" width={200} />}>
      <Text center size={32} color="text2Dark">
        {comingText}
      </Text>
    </Blank>
  </Column>
);
