import { MainButton } from 'kovan-component/ActionButton';
import { Box } from 'kovan-component/Box';
import { DialogCard } from 'kovan-component/DialogCard';
import { IconButton } from 'kovan-component/IconButton';
import { Popup } from 'kovan-component/Popup';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Counter } from '@/components/form/Counter';
import { activityTimeInfo, nameOf } from '@/stores/club/texts';
import type { ScoreRequest } from '@/stores/club/types';

const styles = createStyle({
  part: { gap: 16 },
  place: { padding: 20, gap: 4 },
  close: { position: 'absolute', top: 0, right: 0 },
});

const Report = observer(({ challenge }: { challenge: ScoreRequest }) => {
  const { activityControllerInstance: activities } = rootStore.club;
  const [score, setScore] = useState<number>();
  const { user_id, created_time, starttime, endtime, ground_names } = challenge;
  const total = Number(challenge.total_rounds) || 0;
  const reported = Number(challenge.reported_rounds) || 0;

  function choose(next: number) {
    if (next <= Math.max(0, total - reported) || next < (score ?? 0)) return setScore(next);
    toastInfo(reported ? `本场挑战的其他球友已上报获胜局数共${reported}局` : `最多只能上报${total}局`);
  }

  return (
    <DialogCard>
      <Box style={styles.part}>
        <Text bold size={34} lineHeight={48} color="black">
          {activities.isMine(user_id) ? '您' : nameOf(challenge)} 的挑战
        </Text>
        <Text size={26} color="text2">
          {created_time}
        </Text>
        <Box color="bg" borderRadius={12} style={styles.place}>
          <Text size={28} lineHeight={42} color="black">
            {activityTimeInfo(starttime, endtime)}
          </Text>
          {ground_names ? (
            <Text size={28} lineHeight={42} color="text2">
              {ground_names}
            </Text>
          ) : null}
        </Box>
        <Text center bold size={36} lineHeight={52} color="black">
          上报您的战绩
        </Text>
        <Box row centerV spread role="group" aria-label="本场挑战活动获胜局数">
          <Text size={30} color="text2">
            本场挑战活动获胜局数
          </Text>
          <Counter min={0} value={score} onChange={choose} />
        </Box>
        <Text center size={26} lineHeight={38} color="brandText">
          获胜一局挑战排行榜荣誉值+10，发起人双倍
        </Text>
        <MainButton
          size={32}
          busy={activities.loading('postReportScore')}
          disabled={score === undefined}
          onPress={() => score !== undefined && activities.postReportScore(score)}
        >
          {score === undefined ? '请选择获胜局数' : '提交并通知本场其他球友'}
        </MainButton>
      </Box>
      {activities.hasReportFailed && (
        <IconButton
          name="close"
          accessibilityLabel="关闭"
          style={styles.close}
          onPress={() => activities.closeScore()}
        />
      )}
    </DialogCard>
  );
});

/**
 * Asks the manager how many rounds they have won in a challenge. The dialog closes once the answer has been
 * sent. The manager can close it without answering only after sending has failed.
 */
export const ScoreReportDialog = observer(() => {
  const { club, nav } = rootStore;
  const { postScoreData: challenge, hasReportFailed, closeScore } = club.activityControllerInstance;
  return (
    <Popup
      visible={Boolean(challenge) && nav.isTopRouter('ChatIndexPage')}
      label="上报您的战绩"
      onCancel={() => hasReportFailed && closeScore()}
    >
      {challenge && <Report key={challenge.activity_id} challenge={challenge} />}
    </Popup>
  );
});
