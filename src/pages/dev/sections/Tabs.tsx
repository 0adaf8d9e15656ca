import { Center, Column } from 'kovan-component/layout';
import { DefaultTabBarTest } from 'kovan-component/tabs/DefaultTabBarTest';
import { SwitchTab, SwitchTabToggle, SwitchTabWithOnlyTitleToggle } from 'kovan-component/tabs/switchTab';
import { Text } from 'kovan-component/text';
import { useState } from 'react';

const tabs = [
  { label: '全部', value: '12,800.50', count: 36, count_unit: '单' },
  { label: '订场', value: '1,209,600.00', count: 3000, count_unit: '单' },
  { label: '售卡', value: 0, count: 0, count_unit: '单' },
];

const pages = tabs.map(({ label }) => (
  <Center key={label} flex color="bg">
    <Text size={32}>{label}的内容</Text>
  </Center>
));

export function Tabs() {
  const [index, setIndex] = useState(1);
  return (
    <Column>
      <DefaultTabBarTest tabs={tabs} activeTab={index} goToPage={setIndex} />
      <Column height={360}>
        <SwitchTabToggle tabs={tabs}>{pages}</SwitchTabToggle>
      </Column>
      <Column height={360}>
        <SwitchTabWithOnlyTitleToggle tabs={tabs.map(({ label }) => ({ label }))}>
          {pages}
        </SwitchTabWithOnlyTitleToggle>
      </Column>
      <Column height={360}>
        <SwitchTab tabs={tabs} currentIndex={index} onPress={setIndex}>
          {pages}
        </SwitchTab>
      </Column>
    </Column>
  );
}
