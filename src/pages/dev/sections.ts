import type { ComponentType } from 'react';
import { Buttons } from './sections/Buttons';
import { Covers } from './sections/Covers';
import { Dialogs } from './sections/Dialogs';
import { IconPictures } from './sections/IconPictures';
import { Layout } from './sections/Layout';
import { Pictures } from './sections/Pictures';
import { Texts } from './sections/Texts';
import { Toggles } from './sections/Toggles';

/** Everything that the development page shows, in its order. */
export const sections: Record<string, ComponentType> = {
  布局: Layout,
  文字: Texts,
  按钮: Buttons,
  开关: Toggles,
  图片: Pictures,
  图标: IconPictures,
  封面: Covers,
  弹窗: Dialogs,
};
