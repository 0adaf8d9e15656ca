import { Box } from 'kovan-component/Box';
import { DefaultTabBarTest } from 'kovan-component/tabs/DefaultTabBarTest';
import { Pager } from 'kovan-component/tabs/Pager';
import { usePagerPosition } from 'kovan-component/tabs/usePagerPosition';
import { createStyle } from 'kovan-style/style';
import { type ReactNode, useState } from 'react';

const styles = createStyle({ narrow: { fontSize: 32 } });

interface TabPagesProps {
  tabs: readonly string[];
  children: (index: number, isShown: boolean) => ReactNode;
}

/** Pages side by side, below their tabs. Each is rendered when it is first opened, and keeps its state. */
export function TabPages({ tabs, children }: TabPagesProps) {
  const [index, setIndex] = useState(0);
  const { scrollValue, onMove } = usePagerPosition();
  const [openedTabs, setOpenedTabs] = useState([0]);
  const show = (at: number) => {
    setIndex(at);
    setOpenedTabs((old) => (old.includes(at) ? old : [...old, at]));
  };
  return (
    <>
      <DefaultTabBarTest
        tabs={tabs}
        activeTab={index}
        goToPage={show}
        scrollValue={scrollValue}
        textStyle={tabs.length > 4 && styles.narrow}
      />
      <Pager index={index} onIndexChange={show} onMove={onMove} animated={false}>
        {tabs.map((label, at) => (
          <Box key={at} flex role="tabpanel" aria-label={label}>
            {openedTabs.includes(at) && children(at, at === index)}
          </Box>
        ))}
      </Pager>
    </>
  );
}
