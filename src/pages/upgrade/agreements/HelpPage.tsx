import { Tabs } from 'kovan-component/tabs/Tabs';
import type { ScreenProps } from 'kovan-state/navigator';
import { urlConstants } from 'kovan-util/urls';
import { useState } from 'react';
import { WebScreen } from '@/components/web/WebScreen';

const tabs = ['重要须知', '使用说明'];

/** Both tabs show the platform's website, starting at its home page. */
export default function HelpPage(screen: ScreenProps<'StadiumInfoSettingAIHelp'>) {
  const [index, setIndex] = useState(0);
  return (
    <WebScreen
      key={index}
      {...screen}
      url={urlConstants.HOMEPAGE}
      title={tabs[index]}
      header={<Tabs spread tabs={tabs} index={index} onChange={setIndex} />}
    />
  );
}
