import { Center } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { memo } from 'react';
import type { GroundRecord } from '@/stores/venue/ground';
import { gap } from './sizes';

const besideCells = { paddingBottom: gap };

export const GroundNameColumn = memo(({ grounds }: { grounds: GroundRecord[] }) =>
  grounds.map(({ id, name }) => (
    <Center key={id} width={115} height={80} color="bg" style={besideCells}>
      <Text bold size={24} color="black" align="center" numberOfLines={2}>
        {name}
      </Text>
    </Center>
  )),
);
