import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { type ReactNode, useState } from 'react';
import { useWayBack } from '@/components/useWayBack';
import { DrawerContent, type DrawerContentProps } from './DrawerContent';
import { SideDrawer } from './SideDrawer';

interface MenuDrawerProps extends DrawerContentProps {
  /** The screen beneath; the navigator that it gets opens and closes the drawer. */
  children: (navigation: Navigator) => ReactNode;
}

/** The home's side drawer over a screen of its own. */
export function MenuDrawer({ navigation, children, ...content }: MenuDrawerProps) {
  const [isOpen, setOpen] = useState(false);
  const show = (open: boolean) => () => {
    rootStore.homeTab.setDrawerOpenState(open);
    setOpen(open);
  };
  const own: Navigator = { ...navigation, openDrawer: show(true), closeDrawer: show(false) };
  useWayBack(navigation, isOpen ? own.closeDrawer : undefined);
  return (
    <SideDrawer
      isOpen={isOpen}
      onOpen={own.openDrawer}
      onClose={own.closeDrawer}
      drawer={<DrawerContent navigation={own} {...content} />}
    >
      {children(own)}
    </SideDrawer>
  );
}
