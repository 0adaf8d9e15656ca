import { BottomBar } from 'kovan-component/BottomBar';
import { PickerRow } from 'kovan-component/PickerRow';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { CardPage, Group } from '@/components/form/FormPage';
import type { Bulletin } from '@/stores/club/types';
import { TextGroup } from '../TextGroup';

interface CurrentBulletinProps {
  bulletin: Bulletin;
  reload: () => unknown;
}

/** The bulletin that the club shows now. There can't be another one at the same time. */
export const CurrentBulletin = observer(({ bulletin, reload }: CurrentBulletinProps) => {
  const { club, nav } = rootStore;
  const { onDeleteActivity, loading } = club.largeActivityControllerInstance;
  async function remove() {
    if (await onDeleteActivity(bulletin.id ?? 0, reload)) nav.pop();
  }
  return (
    <CardPage
      bottomBar={<BottomBar kind="danger" text="删除" busy={loading('deleteBulletin')} onPress={remove} />}
    >
      <TextGroup title="活动主题" text={bulletin.title} />
      <Group title="公告时间">
        <PickerRow label="在俱乐部显示截止至" value={bulletin.endtime} showNext={false} />
      </Group>
      <TextGroup title="活动内容" text={bulletin.content} />
    </CardPage>
  );
});
