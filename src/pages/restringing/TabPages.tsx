import { Box } from 'kovan-component/Box';
import { DefaultTabBarTest } from 'kovan-component/tabs/DefaultTabBarTest';
import { Pager } from 'kovan-component/tabs/Pager';
import { usePlace } from 'kovan-component/tabs/usePlace';
import { createStyle } from 'kovan-style/style';
import { type ReactNode, useState } from 'react';

const styles = createStyle({ narrow: { fontSize: 32 } });

interface TabPagesProps {
  tabs: readonly string[];
  children: (index: number, isShown: boolean) => ReactNode;
}

/** Pages side by side under their tabs. Each is built when it is first turned to, and stays as it was left. */
export function TabPages({ tabs, children }: TabPagesProps) {
  const [index, setIndex] = useState(0);
  const { scrollValue, onMove } = usePlace();
  const [built, setBuilt] = useState([0]);
  const show = (at: number) => {
    setIndex(at);
    setBuilt((old) => (old.includes(at) ? old : [...old, at]));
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
      <Pager index={index} onIndex={show} onMove={onMove} animated={false}>
        {tabs.map((label, at) => (
          <Box key={at} flex role="tabpanel" aria-label={label}>
            {built.includes(at) && children(at, at === index)}
          </Box>
        ))}
      </Pager>
    </>
  );
}
