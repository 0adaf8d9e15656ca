import { rootStore } from 'kovan-state/rootStore';
import { reaction, toJS } from 'mobx';
import { useEffect, useState } from 'react';
import type { VenueMember } from '@/stores/members/memberService';
import { countsOf } from '@/stores/members/stadiumCMember';

/** As `useMember`, for a page that also reads the record anew by itself. */
export function useMemberState(given?: VenueMember) {
  const { stadiumCMember } = rootStore;
  const [member, setMember] = useState(() => toJS(given ?? stadiumCMember.info));
  useEffect(
    () =>
      reaction(
        () => toJS(stadiumCMember.info),
        (loaded) =>
          setMember((own) =>
            own.id && loaded.id === own.id ? { ...loaded, ...(!loaded.bill_count && countsOf(own)) } : own,
          ),
      ),
    [],
  );
  return [member, setMember] as const;
}

/**
 * The member whom a page is about: the given one, else the one loaded last when the page opens. It follows
 * when that member is loaded again, and stays when another one is, or a load fails.
 */
export const useMember = (given?: VenueMember): VenueMember => useMemberState(given)[0];
