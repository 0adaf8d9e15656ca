import { Box } from 'kovan-component/Box';
import { Choice } from 'kovan-component/Choice';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { permissionKey } from '@/stores/staff/permissions';
import type { PermissionMap, StaffPermission } from '@/stores/staff/types';

const width = 229;
const columns = [0, 1, 2];

const styles = createStyle({ tile: { minHeight: 96, justifyContent: 'center' } });

export const PermissionHeading = ({ text }: { text: string }) => (
  <Text bold size={32} lineHeight={46} color="white" role="heading" style={[styles.mlr32, styles.mt16]}>
    {text}
  </Text>
);

interface PermissionTilesProps {
  permissions: StaffPermission[];
  granted: PermissionMap;
  /** If omitted, the tiles are read-only. */
  onPress?: (id: number) => unknown;
}

/** Permissions in rows of three, for a dark background. */
export function PermissionTiles({ permissions, granted, onPress }: PermissionTilesProps) {
  const tile = ({ id, permission_name }: StaffPermission) => {
    const checked = granted[permissionKey(id)] === 1;
    return (
      <Choice
        key={id}
        multiple
        width={width}
        checked={checked}
        disabled={!onPress}
        style={styles.tile}
        onPress={() => onPress?.(id)}
      >
        <Text center size={28} bold={checked} color={checked || onPress ? 'white' : 'text2Dark'}>
          {permission_name}
        </Text>
      </Choice>
    );
  };
  const cell = (index: number) =>
    permissions[index] ? tile(permissions[index]) : <Box key={`empty ${index}`} width={width} />;
  return (
    <Box style={styles.mlr16}>
      {Array.from({ length: Math.ceil(permissions.length / columns.length) }, (_, row) => (
        <Box key={row} row spread>
          {columns.map((column) => cell(row * columns.length + column))}
        </Box>
      ))}
    </Box>
  );
}
