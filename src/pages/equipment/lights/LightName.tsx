import { Text } from 'kovan-component/text';
import type { EquipmentSub } from '@/stores/equipment/types';

/** A light's name, followed by the manager's remark. Must be inside a `Text`. */
export const LightName = ({ light: { name, description } }: { light: EquipmentSub }) => (
  <>
    {name}
    {description ? (
      <Text size={26} color="text2">
        {`  (${description})`}
      </Text>
    ) : null}
  </>
);

export const titleOf = (kind: string, { name }: EquipmentSub) => (name ? `${kind}（${name}）` : kind);
