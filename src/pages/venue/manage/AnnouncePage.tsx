import type { ScreenProps } from 'kovan-state/navigator';
import { useState } from 'react';
import { PublishPage } from '@/components/form/PublishPage';
import { announce, announced, announcing } from './announce';

export default function AnnouncePage({ navigation }: ScreenProps) {
  const [known] = useState(announced);
  return (
    <PublishPage
      navigation={navigation}
      published={known.description}
      label="场馆公告"
      placeholder="请在此处填写内容，发布后，显示在球友端“Kovan运动App”您的场馆首页"
      limit={200}
      path={['管理功能', '经营管理', '进入场馆管理', '发布场馆公告']}
      saving={announcing}
      publish={(description) => announce(known, description)}
    />
  );
}
