import { Column } from 'kovan-component/layout';
import { TipText } from 'kovan-component/tips';
import { EmptyView, NotAIVenueTip } from '@/components/EmptyView';

export const Tips = () => (
  <Column>
    <Column color="black">
      <EmptyView showIcon />
    </Column>
    <NotAIVenueTip showIcon textColor="black" />
    <NotAIVenueTip custom text="找不到符合结果" textColor="black" />
    <TipText text="加载中..." height={80} />
  </Column>
);
