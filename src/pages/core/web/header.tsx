import { getParams } from 'kovan-state/params';
import { getSize } from 'kovan-style/style';
import { HeaderAction } from '@/components/screen/HeaderBar';
import { createNavigation } from '@/components/screen/header';
import type { WebProps } from './params';

/** Returns a smaller font size for long titles: names of agreements have to fit beside the back arrow. */
const titleSize = (title?: string | null) => getSize(Number(title?.length) > 12 ? 24 : 36);

export const header = (screen: WebProps) => {
  const { title, customHeaderTitleStyle, rightBtnText, rightBtnCallback } = getParams(screen);
  return createNavigation({
    gesturesEnabled: false,
    headerTitleStyle: { fontSize: titleSize(title), ...customHeaderTitleStyle },
    right: typeof rightBtnCallback === 'function' && rightBtnText && (
      <HeaderAction onPress={() => rightBtnCallback()}>{rightBtnText}</HeaderAction>
    ),
  })(screen);
};
