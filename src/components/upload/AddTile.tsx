import { Button } from 'kovan-component/Box';
import { useInk } from 'kovan-component/ground';
import { touch } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { createStyle } from 'kovan-style/style';

interface AddTileProps {
  /** Names it for screen readers. */
  label: string;
  width: number;
  height?: number;
  /** Under the sign. */
  hint?: string;
  onPress: () => unknown;
}

const styles = createStyle({
  tile: { gap: 16 },
});

/** The place for a picture or a file that is still to come. */
export function AddTile({ label, width, height = width, hint, onPress }: AddTileProps) {
  const ink = useInk();
  return (
    <Button
      center
      width={width}
      height={height}
      onPress={onPress}
      color={ink.quietSoft}
      borderRadius={12}
      accessibilityLabel={label}
      style={[touch, styles.tile]}
    >
      <Icons name="add_" size={64} color={ink.text2} />
      {hint ? (
        <Text center size={24} lineHeight={36} color={ink.text2}>
          {hint}
        </Text>
      ) : null}
    </Button>
  );
}
