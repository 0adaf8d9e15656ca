import type { ScreenProps } from 'kovan-state/navigator';
import { useState } from 'react';
import { PublishPage } from '@/components/form/PublishPage';
import { publish, published, publishing } from './notice';

/** What players read on the venue's page about its training. */
export default function NoticePage({ navigation }: ScreenProps) {
  const [known] = useState(published);
  return (
    <PublishPage
      navigation={navigation}
      published={known.train_description}
      label="场馆首页招生发布"
      placeholder="在此填写场馆首页招生发布内容"
      limit={1000}
      path={['管理功能', '经营管理', '进入培训管理', '发布招生信息']}
      saving={publishing}
      publish={(text) => publish(known, text)}
    />
  );
}
