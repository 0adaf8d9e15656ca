import { styles } from 'kovan-style/style';
import type { ComponentType } from 'react';
import type { ImageSourcePropType } from 'react-native';
import { Box, type ButtonProps } from './Box';
import { Image } from './image';
import { Column } from './layout';
import { Tick } from './marks';
import { Spinner } from './Spinner';
import { touch } from './TextButton';

interface ToggleProps extends Omit<ButtonProps, 'width' | 'height'> {
  enable?: boolean;
  /**
   * True while the change is being made. Taps are ignored, and a switch shows a spinner instead of its knob.
   */
  busy?: boolean;
  /** Visible size. With `onPress`, the touch area is at least 88 × 88. */
  width?: number;
  height?: number;
  openIcon?: ImageSourcePropType;
  closeIcon?: ImageSourcePropType;
}

type ToggleVisual = ComponentType<{ enable: boolean; busy?: boolean; width: number; height: number }>;

const faded = { opacity: 0.5 };

/** Creates a control with two states. The caller keeps the state, and changes it in `onPress`. */
function toggle(
  role: 'switch' | 'radio' | 'checkbox',
  size: [width: number, height: number],
  Visual: ToggleVisual,
) {
  return ({
    enable = false,
    busy,
    width = size[0],
    height = size[1],
    openIcon,
    closeIcon,
    onPress,
    style,
    ...props
  }: ToggleProps) => (
    <Column
      {...(onPress && { center: true, accessibilityRole: role, 'aria-checked': enable, 'aria-busy': busy })}
      {...props}
      onPress={onPress && (() => !busy && onPress())}
      style={[onPress && touch, props.disabled && faded, style]}
    >
      {/* Both images stay mounted, so that a change is visible immediately. */}
      {openIcon && <Image source={openIcon} mode="contain" width={width} height={height} display={enable} />}
      {closeIcon && (
        <Image source={closeIcon} mode="contain" width={width} height={height} display={!enable} />
      )}
      {!(enable ? openIcon : closeIcon) && (
        <Visual enable={enable} busy={busy} width={width} height={height} />
      )}
    </Column>
  );
}

export const Switch = toggle('switch', [88, 52], ({ enable, busy, width, height }) => (
  <Box
    width={width}
    height={height}
    right={enable}
    padding={6}
    borderRadius={height / 2}
    color={enable ? 'brand' : 'hint'}
  >
    {busy ? (
      <Spinner size={height - 12} color={enable ? 'black' : 'white'} />
    ) : (
      <Box
        width={height - 12}
        height={height - 12}
        borderRadius={height / 2}
        color={enable ? 'black' : 'white'}
      />
    )}
  </Box>
));

const ticked =
  (roundness: number): ToggleVisual =>
  ({ enable, width, height }) => (
    <Box
      center
      width={width}
      height={height}
      borderRadius={width * roundness}
      color={enable ? 'brand' : undefined}
      bcolor="hint"
      style={!enable && styles.bw3}
    >
      {enable && <Tick size={width * 0.55} />}
    </Box>
  );

export const Radio = toggle('radio', [40, 40], ticked(0.5));

export const Checkbox = toggle('checkbox', [36, 36], ticked(0.2));
