import { iconSet } from 'kovan-icon/iconSet';
import { sizeClasses } from 'kovan-icon/pictures';

export const { Icon: AppIcon, styles } = iconSet({
  ...sizeClasses,
  arrow_down_white: [16, 8, { arrow_down_white: 'arrow_down white' }],
});
