import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { type ReactNode, useState } from 'react';
import { useOnGoBack } from '@/components/screen/useOnGoBack';
import { DrawerContent, type DrawerContentProps } from './DrawerContent';
import { SideDrawer, type SideDrawerProps } from './SideDrawer';

interface MenuDrawerProps extends DrawerContentProps {
  side?: SideDrawerProps['side'];
  /** Renders the screen beneath the drawer. The navigator that it receives can open and close the drawer. */
  children: (navigation: Navigator, isOpen: boolean) => ReactNode;
}

/** The side drawer of the home screen, for use on other screens. */
export function MenuDrawer({ navigation, side, children, ...content }: MenuDrawerProps) {
  const [isOpen, setOpen] = useState(false);
  const show = (open: boolean) => () => {
    rootStore.homeTab.setDrawerOpenState(open);
    setOpen(open);
  };
  const drawerNavigation = { ...navigation, openDrawer: show(true), closeDrawer: show(false) };
  useOnGoBack(navigation, isOpen ? drawerNavigation.closeDrawer : undefined);
  return (
    <SideDrawer
      isOpen={isOpen}
      side={side}
      onOpen={drawerNavigation.openDrawer}
      onClose={drawerNavigation.closeDrawer}
      drawer={<DrawerContent navigation={drawerNavigation} {...content} />}
    >
      {children(drawerNavigation, isOpen)}
    </SideDrawer>
  );
}
