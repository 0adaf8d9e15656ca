import { rootStore } from 'kovan-state/rootStore';
import type { VenueMember } from '@/stores/members/memberService';
import { usePerson, usePersonState } from '@/stores/people/usePerson';

/** The member whom a page is about. */
export const useMember = (given?: VenueMember) => usePerson(rootStore.stadiumCMember, given);

/** As `useMember`, for a page that also reads the record anew by itself. */
export const useMemberState = (given?: VenueMember) => usePersonState(rootStore.stadiumCMember, given);
