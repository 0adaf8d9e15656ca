import type { ScreenProps } from 'kovan-state/navigator';
import { useState } from 'react';
import { PublishPage } from '@/components/form/PublishPage';
import { announcement, publishText } from './venueTexts';

export default function AnnouncePage({ navigation }: ScreenProps) {
  const [known] = useState(announcement.read);
  return (
    <PublishPage
      navigation={navigation}
      published={known}
      label={announcement.label}
      saving={announcement.saving}
      placeholder="请在此处填写内容，发布后，显示在球友端“Kovan运动App”您的场馆首页"
      limit={200}
      path={['管理功能', '经营管理', '进入场馆管理', '发布场馆公告']}
      publish={(text) => publishText(announcement, known, text)}
    />
  );
}
