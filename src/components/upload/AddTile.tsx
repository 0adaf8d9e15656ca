import { Button } from 'kovan-component/Box';
import { usePalette } from 'kovan-component/palette';
import { touch } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { createStyle } from 'kovan-style/style';

interface AddTileProps {
  /** Accessibility label. */
  label: string;
  width: number;
  height?: number;
  /** Shown below the icon. */
  hint?: string;
  onPress: () => unknown;
}

const styles = createStyle({
  tile: { gap: 16 },
});

/** An empty slot to which a picture or file can be added. */
export function AddTile({ label, width, height = width, hint, onPress }: AddTileProps) {
  const palette = usePalette();
  return (
    <Button
      center
      width={width}
      height={height}
      onPress={onPress}
      color={palette.quietSoft}
      borderRadius={12}
      accessibilityLabel={label}
      style={[touch, styles.tile]}
    >
      <Icons name="add_" size={64} color={palette.text2} />
      {hint ? (
        <Text center size={24} lineHeight={36} color={palette.text2}>
          {hint}
        </Text>
      ) : null}
    </Button>
  );
}
