import { Column } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import type { Navigator } from 'kovan-state/navigator';
import { createStyle } from 'kovan-style/style';
import type { ReactNode } from 'react';
import { HomeNoticeBar } from '@/components/screen/HomeNoticeBar';
import { useWayBack } from '@/components/screen/useWayBack';
import { MenuDrawer } from '@/pages/home/drawer/MenuDrawer';

const styles = createStyle({
  dim: { backgroundColor: 'rgba(0, 0, 0, 0.8)' },
  middle: { paddingBottom: 32 },
});

interface ContainerProps {
  navigation: Navigator;
  /** Without it no way back does anything: the page is left by its own buttons. */
  onBack?: () => void;
  header?: ReactNode;
  children?: ReactNode;
}

/** A page in the middle of the dimmed screen beneath. */
export function ModalPageContainer({ navigation, onBack = () => {}, header, children }: ContainerProps) {
  useWayBack(navigation, onBack);
  return (
    <SafeView statusBar={false} style={styles.dim}>
      {header}
      <Column flex center style={styles.middle}>
        {children}
      </Column>
    </SafeView>
  );
}

/** The same under the home's own bar, whose menu is the way out. */
export const ModalPageWithMenu = ({
  navigation,
  children,
}: Pick<ContainerProps, 'navigation' | 'children'>) => (
  <MenuDrawer navigation={navigation} isHome>
    {(own) => (
      <ModalPageContainer
        navigation={navigation}
        onBack={own.closeDrawer}
        header={<HomeNoticeBar navigation={own} />}
      >
        {children}
      </ModalPageContainer>
    )}
  </MenuDrawer>
);
