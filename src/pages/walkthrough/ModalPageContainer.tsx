import { Column } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import type { Navigator } from 'kovan-state/navigator';
import { createStyle } from 'kovan-style/style';
import type { ReactNode } from 'react';
import { HomeNoticeBar } from '@/components/screen/HomeNoticeBar';
import { useOnGoBack } from '@/components/screen/useOnGoBack';
import { MenuDrawer } from '@/pages/home/drawer/MenuDrawer';

const styles = createStyle({
  dim: { backgroundColor: 'rgba(0, 0, 0, 0.8)' },
  middle: { paddingBottom: 32 },
});

interface ContainerProps {
  navigation: Navigator;
  /**
   * Called when the manager goes back in any way. If missing, going back does nothing, and only the page's
   * own buttons close the page.
   */
  onBack?: () => void;
  header?: ReactNode;
  children?: ReactNode;
}

/** A page centred over the dimmed screen below. */
export function ModalPageContainer({ navigation, onBack = () => {}, header, children }: ContainerProps) {
  useOnGoBack(navigation, onBack);
  return (
    <SafeView statusBar={false} style={styles.dim}>
      {header}
      <Column flex center style={styles.middle}>
        {children}
      </Column>
    </SafeView>
  );
}

/**
 * Like `ModalPageContainer`, but below the header bar of the home screen. The manager can leave the page
 * through the bar's menu.
 */
export const ModalPageWithMenu = ({
  navigation,
  children,
}: Pick<ContainerProps, 'navigation' | 'children'>) => (
  <MenuDrawer navigation={navigation} isHome>
    {(drawerNavigation) => (
      <ModalPageContainer
        navigation={navigation}
        onBack={drawerNavigation.closeDrawer}
        header={<HomeNoticeBar navigation={drawerNavigation} />}
      >
        {children}
      </ModalPageContainer>
    )}
  </MenuDrawer>
);
