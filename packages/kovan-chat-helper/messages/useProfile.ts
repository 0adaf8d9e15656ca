import { quietly } from 'kovan-util/failure';
import { useEffect } from 'react';
import { UserProfileCache } from '../profiles';

/** Loads somebody's name and picture for what shows them; `UserProfileCache.find` has them then. */
export function useProfile(id: string) {
  useEffect(() => {
    quietly(UserProfileCache.getUsers([id]));
  }, [id]);
}
