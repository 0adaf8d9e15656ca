import { Tabs, type TabsProps } from './Tabs';

interface Props extends Omit<TabsProps, 'index' | 'onChange' | 'spread'> {
  activeTab: number;
  goToPage: (index: number) => unknown;
}

/** Tabs of equal width over a `Pager`; no test, whatever its name says. */
export const DefaultTabBarTest = ({ activeTab, goToPage, ...look }: Props) => (
  <Tabs {...look} spread index={activeTab} onChange={goToPage} />
);
