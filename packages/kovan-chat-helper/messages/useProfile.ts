import { ignoreFailure } from 'kovan-util/failure';
import { useEffect } from 'react';
import { UserProfileCache } from '../profiles';

/** Loads a user's name and avatar, which observers then get from `UserProfileCache.find`. */
export function useProfile(id: string) {
  useEffect(() => {
    ignoreFailure(UserProfileCache.getUsers([id]));
  }, [id]);
}
