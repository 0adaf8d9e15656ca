import { Tabs, type TabsProps } from './Tabs';

interface Props extends Omit<TabsProps, 'index' | 'onChange' | 'spread'> {
  activeTab: number;
  goToPage: (index: number) => unknown;
}

/** Tabs of equal width above a `Pager`. Not a test, despite its name. */
export const DefaultTabBarTest = ({ activeTab, goToPage, ...tabsProps }: Props) => (
  <Tabs {...tabsProps} spread index={activeTab} onChange={goToPage} />
);
