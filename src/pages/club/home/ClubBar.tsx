import { Badge } from 'kovan-component/Badge';
import { Box, Button } from 'kovan-component/Box';
import { IconButton } from 'kovan-component/IconButton';
import { Text } from 'kovan-component/text';
import { Intro } from 'kovan-intro-logic/Intro';
import { rootStore } from 'kovan-state/rootStore';
import { useRequest } from 'kovan-state/useRequest';
import { createStyle } from 'kovan-style/style';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { ScrollView } from 'react-native';
import { clubService } from '@/stores/club/clubService';
import { TYPE_DATE_BALL, TYPE_PK } from '@/stores/club/kinds';
import { MessageBox } from './MessageBox';
import { tour } from './tour';

const styles = createStyle({
  news: { position: 'absolute', top: 16, right: 12 },
  strip: { gap: 8, paddingRight: 16 },
  touch: { height: 88, justifyContent: 'center' },
  pill: { height: 60, paddingHorizontal: 16, borderRadius: 30 },
});

const create = (kind: number) => () =>
  ignoreFailure(rootStore.club.activityControllerInstance.goActivityCreatePage(kind));

const Action = ({ label, onPress }: { label: string; onPress: () => unknown }) => (
  <Button style={styles.touch} onPress={onPress}>
    <Box center color="bg" style={styles.pill}>
      <Text size={28} color="black">
        {label}
      </Text>
    </Box>
  </Button>
);

/** A bar of buttons for the club's system messages, its ranking and its activities. */
export const ClubBar = observer(() => {
  const { club, nav } = rootStore;
  const { isShowChatBoxRedIcon, onMessageBoxRead } = club.chatControllerInstance;
  const [isOpen, setOpen] = useState(false);
  const request = useRequest(() => clubService.getMessageBoxList(), [club.id], { quiet: true });
  const open = () => {
    setOpen(true);
    request.reload();
  };
  const isRead = isOpen && request.isAnswered && !request.loading && !request.failure;
  useEffect(() => {
    if (isRead) onMessageBoxRead();
  }, [isRead, onMessageBoxRead]);
  return (
    <Box row centerV>
      <Intro {...tour.box}>
        <IconButton
          name="mail"
          size={48}
          accessibilityLabel={isShowChatBoxRedIcon ? '系统消息，有新消息' : '系统消息'}
          onPress={open}
        />
        {isShowChatBoxRedIcon && <Badge style={styles.news} />}
      </Intro>
      <ScrollView
        horizontal
        keyboardShouldPersistTaps="handled"
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.strip}
      >
        <Intro {...tour.ranking}>
          <Action label="挑战排行榜" onPress={() => nav.navigate('PkRankingPage')} />
        </Intro>
        <Action label="发起约球" onPress={create(TYPE_DATE_BALL)} />
        <Action label="发起挑战" onPress={create(TYPE_PK)} />
        <Intro {...tour.activities}>
          <Action label="我的活动" onPress={() => nav.navigate('ActivityQueryPage')} />
        </Intro>
      </ScrollView>
      <MessageBox request={request} visible={isOpen} onClose={() => setOpen(false)} />
    </Box>
  );
});
