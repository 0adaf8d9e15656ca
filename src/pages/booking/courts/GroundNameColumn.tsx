import { Center } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { memo } from 'react';
import type { GroundRecord } from '@/stores/venue/ground';
import { lineWidth } from './sizes';

const ruled = { borderBottomWidth: lineWidth };
/** Keeps browsers from leaving a single character on the second line. */
const balanced: object = { textWrap: 'balance' };

export const GroundNameColumn = memo(({ grounds }: { grounds: GroundRecord[] }) =>
  grounds.map(({ id, name }) => (
    <Center key={id} width={115} height={88} color="bg" bbcolor="rule" style={ruled}>
      <Text bold size={24} lineHeight={30} color="black" align="center" numberOfLines={2} style={balanced}>
        {name}
      </Text>
    </Center>
  )),
);
