import { Button } from 'kovan-component/button';
import { Text } from 'kovan-component/text';
import { getParams } from 'kovan-state/params';
import { getSize } from 'kovan-style/style';
import { createNavigation } from '@/components/header';
import type { WebProps } from './params';

/** The names of agreements are long and have to fit beside the arrow. */
const titleSize = (title = '') => getSize(title.length > 12 ? 24 : 36);

export const header = (backgroundColor: string, themeBlack: boolean) => (screen: WebProps) => {
  const { title, customHeaderTitleStyle, rightBtnText, rightBtnCallback } = getParams(screen);
  return createNavigation({
    themeBlack,
    gesturesEnabled: false,
    headerStyle: { backgroundColor },
    headerTitleStyle: { fontSize: titleSize(title), ...customHeaderTitleStyle },
    right: typeof rightBtnCallback === 'function' && rightBtnText && (
      <Button center height={100} style={{ marginRight: getSize(32) }} onPress={() => rightBtnCallback()}>
        <Text size={28} color="brand">
          {rightBtnText}
        </Text>
      </Button>
    ),
  })(screen);
};
