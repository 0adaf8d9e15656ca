import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { type ReactNode, useState } from 'react';
import { useWayBack } from '@/components/screen/useWayBack';
import { DrawerContent, type DrawerContentProps } from './DrawerContent';
import { SideDrawer, type SideDrawerProps } from './SideDrawer';

interface MenuDrawerProps extends DrawerContentProps {
  side?: SideDrawerProps['side'];
  /** The screen beneath; the navigator that it gets opens and closes the drawer. */
  children: (navigation: Navigator, isOpen: boolean) => ReactNode;
}

/** The home's side drawer over a screen of its own. */
export function MenuDrawer({ navigation, side, children, ...content }: MenuDrawerProps) {
  const [isOpen, setOpen] = useState(false);
  const show = (open: boolean) => () => {
    rootStore.homeTab.setDrawerOpenState(open);
    setOpen(open);
  };
  const own = { ...navigation, openDrawer: show(true), closeDrawer: show(false) };
  useWayBack(navigation, isOpen ? own.closeDrawer : undefined);
  return (
    <SideDrawer
      isOpen={isOpen}
      side={side}
      onOpen={own.openDrawer}
      onClose={own.closeDrawer}
      drawer={<DrawerContent navigation={own} {...content} />}
    >
      {children(own, isOpen)}
    </SideDrawer>
  );
}
