import { rootStore } from 'kovan-state/rootStore';
import type { VenueMember } from '@/stores/members/memberService';
import { usePerson, usePersonState } from '@/stores/people/usePerson';

/**
 * Returns the member for a page: `member` if given, otherwise the one loaded last. Updates when the same
 * member is reloaded.
 */
export const useMember = (member?: VenueMember) => usePerson(rootStore.stadiumCMember, member);

/** Like `useMember`, with a setter for pages that reload the record themselves. */
export const useMemberState = (member?: VenueMember) => usePersonState(rootStore.stadiumCMember, member);
