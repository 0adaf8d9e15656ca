/*
 * Shows the club held in the shared root store and links its parts to the pages where they are
 * changed. What is drawn comes from `info` in the store and not from the request's result, so
 * cached data can be shown while the request runs. The request's `failure` feeds the full-page
 * error state, the failure bar and the check for a lost club. Cards and rows open their pages by
 * `openEntry`, while the mute switch posts its change from here.
 */
import { Box } from 'kovan-component/Box';
import { Card } from 'kovan-component/layout';
import { SwitchRow } from 'kovan-component/SwitchRow';
import { FailureBar, LoadingOrError } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { confirm } from 'kovan-state/alerts';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { useRequest } from 'kovan-state/useRequest';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect } from 'react';
import { type Entry, openEntry } from '@/components/entry';
import { CardPage, Group } from '@/components/form/FormPage';
import { EntryRow } from '@/components/list/EntryRow';
import { isClubLost } from '@/stores/club/context';
import { PersonCell } from './PersonCell';

/**
 * With 8 members in the store, the card draws the first 5. The number beside its title still comes
 * from `member_count`.
 */
const shownMembers = 5;

/**
 * `satisfies` checks every value against `Entry` but keeps the exact keys, so a misspelt key is a
 * compile error. A plain `Record<string, Entry>` annotation would accept any key.
 */
const entries = {
  edit: { to: 'ClubEditPage' },
  members: { to: 'MemberManagerPage' },
  bulletin: { to: 'LargeActivityEditPage' },
  ranking: { to: 'PkRankingPage' },
  activities: { to: 'ActivityQueryPage' },
} satisfies Record<string, Entry>;

const styles = createStyle({
  card: { paddingHorizontal: 32, paddingTop: 24, paddingBottom: 28, gap: 12 },
  head: { minHeight: 52, gap: 16 },
  members: { paddingTop: 12 },
});

interface SectionProps {
  title: string;
  /**
   * Stands to the left of the arrow. Undefined and an empty string both leave it out.
   */
  value?: string;
  entry: Entry;
  children: ReactNode;
}

/** A card that shows some of the club's data. A tap opens the page where it can be changed. */
const Section = ({ title, value, entry, children }: SectionProps) => (
  <Card color="white" style={styles.card} onPress={() => openEntry(entry)}>
    <Box row centerV style={styles.head}>
      <Text bold size={32} lineHeight={46} color="black" style={styles.flex}>
        {title}
      </Text>
      {value ? (
        <Text size={32} color="text2">
          {value}
        </Text>
      ) : null}
      <Icons name="arrow_right" size={28} color="hint" />
    </Box>
    {children}
  </Card>
);

const Line = ({ children }: { children?: string }) => (
  <Text size={28} lineHeight={42} color="text2">
    {children}
  </Text>
);

/** The details of a club, with links to the pages on which it is managed. */
export default observer(function ClubDetailPage({ navigation }: ScreenProps) {
  const { club } = rootStore;
  const { clubInfoManagerControllerInstance: manager, info } = club;
  const { failure, isAnswered, reload } = useRequest(
    async () => ({ data: await manager.getClubDetail() }),
    [club.id],
    { quiet: true },
  );
  // Stays undefined for every other failure. Because it is a string and not the failure object,
  // another failure with the same message doesn't run the effect below again.
  const clubLostText = failure && isClubLost(failure) ? failure.message : undefined;
  // The comparison with undefined lets a lost club with an empty message through, too. The focus
  // is read when the effect runs, so a page that is covered by another one at that moment doesn't
  // react.
  useEffect(() => {
    if (clubLostText !== undefined && navigation.isFocused()) manager.onClubLost(clubLostText);
  }, [clubLostText, navigation, manager]);
  // Show the loading or error state only without cached data. Otherwise the club stays visible, even if it
  // can't be reloaded.
  if (!info.club_name && (!isAnswered || failure))
    return <LoadingOrError failure={failure} onRetry={reload} />;

  // `Number` accepts both 1 and '1'. A missing flag gives NaN and counts as not muted.
  const isMuted = Number(info.is_forbid_talking) === 1;
  // Muting asks first, unmuting doesn't. If the club is muted, `||` skips the question and 0 is
  // posted; otherwise 1 is posted, but only after a yes. After a no, nothing is posted and
  // `isMuted` keeps its value.
  async function mute() {
    if (isMuted || (await confirm({ contentText: '确定设置全员禁言？' })))
      await manager.postForbidTalking(isMuted ? 0 : 1);
  }

  const members = (info.members ?? []).slice(0, shownMembers);
  // A failure that gets this far always comes with a cached club name, because the check above has
  // already returned for a failure without one. So the bar reports a failed request above data
  // that is still readable.
  return (
    <CardPage>
      <FailureBar text={failure?.message} onRetry={reload} />
      <Section title={info.club_name ?? ''} entry={entries.edit}>
        {info.stadium_name ? <Line>{info.stadium_name}</Line> : null}
        <Line>{info.club_description || '暂无简介'}</Line>
      </Section>
      <Section title="成员" value={`${info.member_count ?? 0}人`} entry={entries.members}>
        {members.length > 0 && (
          <Box row style={styles.members}>
            {members.map((member) => (
              <PersonCell key={member.user_id} person={member} isManager={Number(member.is_manager) === 1} />
            ))}
          </Box>
        )}
      </Section>
      <Section title="大型活动" entry={entries.bulletin}>
        <Line>{info.activity_bulletin?.title || '当前还未发起大型活动…'}</Line>
      </Section>
      <Group>
        <EntryRow label="挑战排行榜" entry={entries.ranking} />
        <EntryRow label="全部活动" entry={entries.activities} />
        <SwitchRow
          label="设置全员禁言"
          enable={isMuted}
          busy={manager.loading('postForbidTalking')}
          onChange={mute}
        />
      </Group>
    </CardPage>
  );
});
