import { Card } from 'kovan-component/layout';
import type { ScreenProps } from 'kovan-state/navigator';
import { WebScreen } from '@/components/web/WebScreen';
import { exampleLink } from './links';

/** How the template is filled in. */
export default function ExamplePage(screen: ScreenProps<'StadiumInfoSettingVipExample'>) {
  return (
    <WebScreen
      {...screen}
      url={exampleLink()}
      title="操作示例"
      frame={(page) => (
        <Card flex color="white" overflow="hidden">
          {page}
        </Card>
      )}
    />
  );
}
