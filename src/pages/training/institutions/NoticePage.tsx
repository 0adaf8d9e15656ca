import type { ScreenProps } from 'kovan-state/navigator';
import { useState } from 'react';
import { PublishPage } from '@/components/form/PublishPage';
import { publishText, trainingNotice } from '@/pages/venue/manage/venueTexts';

/** What players read on the venue's page about its training. */
export default function NoticePage({ navigation }: ScreenProps) {
  const [known] = useState(trainingNotice.read);
  return (
    <PublishPage
      navigation={navigation}
      published={known}
      label={trainingNotice.label}
      saving={trainingNotice.saving}
      placeholder="在此填写场馆首页招生发布内容"
      limit={1000}
      path={['管理功能', '经营管理', '进入培训管理', '发布招生信息']}
      publish={(text) => publishText(trainingNotice, known, text)}
    />
  );
}
