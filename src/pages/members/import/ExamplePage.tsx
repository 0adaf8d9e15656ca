import { Card } from 'kovan-component/layout';
import type { ScreenProps } from 'kovan-state/navigator';
import { WebScreen } from '@/components/web/WebScreen';
import { exampleLink } from './links';

/** Shows how to fill in the spreadsheet template. */
export default function ExamplePage(screen: ScreenProps<'StadiumInfoSettingVipExample'>) {
  return (
    <WebScreen
      {...screen}
      url={exampleLink()}
      title="操作示例"
      renderFrame={(page) => (
        <Card flex color="white" overflow="hidden">
          {page}
        </Card>
      )}
    />
  );
}
