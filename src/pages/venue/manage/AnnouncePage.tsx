import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { PublishPage } from '@/components/form/PublishPage';
import { manageService } from '@/stores/venue/manageService';
import { changeVenue } from './changeVenue';

const saving = 'venue.announce';

const publish = (description: string) =>
  changeVenue(saving, {
    send: (stadium_id) => manageService.postAnnounce({ stadium_id, description }),
    saved: { description },
  });

export default ({ navigation }: ScreenProps) => (
  <PublishPage
    navigation={navigation}
    published={rootStore.stadium.info.description}
    label="场馆公告"
    placeholder="请在此处填写内容，发布后，显示在球友端“Kovan运动App”您的场馆首页"
    limit={200}
    path={['管理功能', '经营管理', '进入场馆管理', '发布场馆公告']}
    saving={saving}
    publish={publish}
  />
);
