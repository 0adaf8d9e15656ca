import { LoadMoreFooter } from 'kovan-component/list/LoadMoreFooter';
import { LongList } from 'kovan-component/list/LongList';
import { PullControl } from 'kovan-component/list/PullControl';
import { Viewport } from 'kovan-component/list/Viewport';
import { Empty, Failed, FailureBar, Loading } from 'kovan-component/states';
import { LetterHead } from 'kovan-contact/LetterHead';
import { rootStore } from 'kovan-state/rootStore';
import { phoneText } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import { useMemo, useState } from 'react';
import type { InviteCandidate } from '@/stores/club/types';
import type { Invitation } from './Invitation';
import { PersonRow } from './PersonRow';

/** A row of the list: a letter as heading, or a player. */
type Line = string | InviteCandidate;

const nobody = (
  <Empty
    text="未找到相关球友"
    hint="请先去场馆球友添加球友后才能邀请"
    action={{ text: '场馆球友', onPress: () => rootStore.nav.navigate('StadiumInfoSettingUser') }}
  />
);

const stayAtTop = { disabled: true };

const Candidate = observer(({ invitation, person }: { invitation: Invitation; person: InviteCandidate }) => (
  <PersonRow
    person={person}
    note={phoneText(person.mobile)}
    isChecked={invitation.has(person)}
    onPress={() => invitation.toggle(person)}
  />
));

/** The players, grouped by first letter. The current letter stays visible while scrolling. */
export const InviteRows = observer(({ invitation }: { invitation: Invitation }) => {
  const { rows } = invitation;
  const { list, loading, isLoadingMore, failure } = rows;
  const [viewport] = useState(() => new Viewport());
  const lines = useMemo(() => {
    const letters = new Set<string>();
    return list.flatMap((person): Line[] => {
      const { pinyin_index: letter } = person;
      if (!letter || letters.has(letter)) return [person];
      letters.add(letter);
      return [letter, person];
    });
  }, [list]);
  const headerIndices = useMemo(
    () => lines.flatMap((line, at) => (typeof line === 'string' ? at : [])),
    [lines],
  );
  if (!list.length) {
    if (loading) return <Loading text="加载中" />;
    return failure ? <Failed failure={failure} onRetry={rows.pull} /> : nobody;
  }
  return (
    <>
      <FailureBar text={failure?.message} onRetry={rows.pull} />
      <LongList
        maintainVisibleContentPosition={stayAtTop}
        data={lines}
        keyExtractor={(line) => (typeof line === 'string' ? line : String(line.user_id))}
        getItemType={(line) => typeof line}
        stickyHeaderIndices={headerIndices}
        onScroll={({ nativeEvent }) => viewport.scrolledTo(nativeEvent.contentOffset.y)}
        refreshControl={
          <PullControl
            refreshing={loading && !isLoadingMore && viewport.isAtStart}
            onRefresh={rows.pullDown}
          />
        }
        renderItem={({ item }) =>
          typeof item === 'string' ? (
            <LetterHead letter={item} />
          ) : (
            <Candidate invitation={invitation} person={item} />
          )
        }
        onEndReached={() => rows.reachEnd()}
        ListFooterComponent={<LoadMoreFooter rows={rows} />}
      />
    </>
  );
});
