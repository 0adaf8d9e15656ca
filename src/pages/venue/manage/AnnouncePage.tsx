import { BottomBar } from 'kovan-component/BottomBar';
import { Card } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { confirm } from 'kovan-state/alerts';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { createStyle } from 'kovan-style/style';
import { log } from 'kovan-util/actionLog';
import { handled } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { CountedText } from '@/components/CountedText';
import { unsaved, useLeaveQuestion } from '@/components/useLeaveQuestion';
import { manageService } from '@/stores/venue/manageService';
import { saveToVenue } from './saveToVenue';

const limit = 200;
const tooLong = `已超过${limit}个字`;
const saving = 'StadiumManageAnnouncePage.submit';
const question = { ...unsaved, contentText: '退出后，您所编辑未发布的内容将不会保存' };

const styles = createStyle({
  card: { marginTop: 16, marginBottom: 24, paddingHorizontal: 32, paddingVertical: 24, gap: 16 },
});

export default observer(({ navigation }: ScreenProps) => {
  const { stadium, homeStadiumManager } = rootStore;
  const [start] = useState(stadium.info.description ?? '');
  const [description, setDescription] = useState(start);
  const leave = useLeaveQuestion(navigation, () => description !== start, question);
  const isTooLong = description.length > limit;

  async function publish() {
    log({
      path: ['管理功能', '经营管理', '进入场馆管理', '发布场馆公告'],
      postData: { content: description },
    });
    if (isTooLong) return toastInfo(tooLong);
    if (!(await confirm({ title: '确认是否发布？' }))) return;
    await saveToVenue(saving, (stadium_id) => manageService.postAnnounce({ stadium_id, description }), {
      description,
    });
    homeStadiumManager.getStadiumManagerData();
    leave();
  }

  return (
    <SafeView
      bottomBar={
        <BottomBar
          text="发布"
          missing={isTooLong && tooLong}
          busy={stadium.loading(saving)}
          onMissing={publish}
          onPress={() => handled(publish())}
        />
      }
    >
      <Card flex color="white" style={styles.card}>
        <CountedText
          most={limit}
          submitBehavior="newline"
          returnKeyType="default"
          accessibilityLabel="场馆公告"
          placeholder="请在此处填写内容，发布后，显示在球友端“Kovan运动App”您的场馆首页"
          defaultValue={description}
          onChange={setDescription}
        />
      </Card>
    </SafeView>
  );
});
