import { iconSet } from './iconSet';
import { sizeClasses } from './pictures';

export const { Icon, styles } = iconSet(sizeClasses);
