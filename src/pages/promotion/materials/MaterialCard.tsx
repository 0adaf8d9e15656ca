import { Image } from 'kovan-component/image';
import { Card, Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { Price } from '@/components/Amount';
import { Counter } from '@/components/form/Counter';
import type { OfferedMaterial } from './MaterialOrder';

const styles = createStyle({
  card: { paddingHorizontal: 32, paddingTop: 24, paddingBottom: 12, gap: 16 },
  label: { width: 150 },
});

const DetailRow = ({ label, text, isWarning }: { label: string; text: string; isWarning?: boolean }) => (
  <Row>
    <Text size={28} lineHeight={42} color="text2" style={styles.label}>
      {label}
    </Text>
    <Text size={28} lineHeight={42} color={isWarning ? 'danger' : 'black'} style={styles.flex}>
      {text}
    </Text>
  </Row>
);

interface MaterialCardProps {
  material: OfferedMaterial;
  /** Whether the material stands on the floor. All others hang at the courts. */
  isStand: boolean;
  onCount: (count: number) => unknown;
}

export const MaterialCard = ({ material, isStand, onCount }: MaterialCardProps) => {
  const { product_name, image, position_desc, ground, desc, price, count, least, max } = material;
  return (
    <Card color="white" role="group" aria-label={product_name} style={styles.card}>
      <Text bold size={32} lineHeight={46} color="black">
        {product_name}
      </Text>
      {image ? (
        <Image
          source={{ uri: rootStore.file.commonUrl(image) }}
          mode={isStand ? 'contain' : 'cover'}
          height={isStand ? 480 : 320}
          borderRadius={12}
        />
      ) : null}
      <Column>
        <DetailRow isWarning label={isStand ? '摆放位置：' : '悬挂位置：'} text={position_desc} />
        {ground ? <DetailRow label="片场编号：" text={ground} /> : null}
        <DetailRow label="定制信息：" text={desc} />
      </Column>
      <Row centerV spread>
        <Row centerV>
          <Text size={28} color="text2">
            合计：
          </Text>
          <Price fen={price * count} color="brandText" />
        </Row>
        <Counter value={count} min={least} max={max} onChange={onCount} />
      </Row>
    </Card>
  );
};
