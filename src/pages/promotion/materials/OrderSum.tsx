import { Row } from 'kovan-component/layout';
import { usePalette } from 'kovan-component/palette';
import { Text } from 'kovan-component/text';
import { observer } from 'mobx-react-lite';
import { Price } from '@/components/Amount';
import type { MaterialOrder } from './MaterialOrder';

export const kindsText = ({ chosen }: MaterialOrder) => `已选${chosen.length}种物料`;

export const OrderSum = observer(({ order }: { order: MaterialOrder }) => {
  const palette = usePalette();
  return (
    <Row centerV height={56}>
      <Text size={28} color={palette.text2}>
        合计：
      </Text>
      <Price fen={order.total} size={48} />
    </Row>
  );
});
