import { Drawing } from 'kovan-icon/Drawing';
import type { Picture } from 'kovan-icon/pictures';
import { getSize } from 'kovan-style/style';
import type { ImageSourcePropType } from 'react-native';
import type { ButtonProps } from './Box';
import { Image } from './image';
import { Column } from './layout';

export interface ToggleProps extends Omit<ButtonProps, 'width' | 'height'> {
  enable?: boolean;
  width?: number;
  height?: number;
  openIcon?: ImageSourcePropType;
  closeIcon?: ImageSourcePropType;
}

interface Preset {
  role: 'switch' | 'radio' | 'checkbox';
  size: [width: number, height: number];
  on: Picture;
  off: Picture;
}

/** Shows one of two pictures; the caller keeps the state and flips it when pressed. */
function toggle({ role, size, on, off }: Preset) {
  return ({
    enable = false,
    width = size[0],
    height = size[1],
    openIcon,
    closeIcon,
    ...props
  }: ToggleProps) => (
    <Column accessibilityRole={props.onPress && role} aria-checked={enable} {...props}>
      {/* Both stay in place, so that a change shows at once. */}
      {openIcon && <Image source={openIcon} mode="contain" {...{ width, height }} display={enable} />}
      {closeIcon && <Image source={closeIcon} mode="contain" {...{ width, height }} display={!enable} />}
      {!(enable ? openIcon : closeIcon) && (
        <Drawing picture={enable ? on : off} style={{ width: getSize(width), height: getSize(height) }} />
      )}
    </Column>
  );
}

export const Switch = toggle({
  role: 'switch',
  size: [80, 48],
  on: 'switch_on brand',
  off: 'switch_off underline',
});

export const Radio = toggle({
  role: 'radio',
  size: [32, 32],
  on: 'checked brand',
  off: 'radio placeholder',
});

export const Checkbox = toggle({
  role: 'checkbox',
  size: [30, 30],
  on: 'checkbox_checked brand',
  off: 'checkbox_empty placeholder',
});
