import type { ComponentType } from 'react';
import { Buttons } from './sections/Buttons';
import { IconPictures } from './sections/IconPictures';
import { Layout } from './sections/Layout';
import { Texts } from './sections/Texts';

/** Everything that the development page shows, in its order. */
export const sections: Record<string, ComponentType> = {
  布局: Layout,
  文字: Texts,
  按钮: Buttons,
  图标: IconPictures,
};
