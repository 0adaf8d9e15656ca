import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { PublishPage } from '@/components/form/PublishPage';
import { changeVenue } from '@/pages/venue/manage/changeVenue';
import { trainService } from '@/stores/training/trainService';

const saving = 'training.notice';

const publish = (description: string) =>
  changeVenue(saving, {
    send: (stadium_id) => trainService.postNotice({ stadium_id, description }),
    saved: { detail: { ...rootStore.stadium.info.detail, train_description: description } },
    done: '招生发布成功',
  });

/** What players read on the venue's page about its training. */
export default ({ navigation }: ScreenProps) => (
  <PublishPage
    navigation={navigation}
    published={rootStore.stadiumDetail.info.train_description}
    label="场馆首页招生发布"
    placeholder="在此填写场馆首页招生发布内容"
    limit={1000}
    path={['管理功能', '经营管理', '进入培训管理', '发布招生信息']}
    saving={saving}
    publish={publish}
  />
);
