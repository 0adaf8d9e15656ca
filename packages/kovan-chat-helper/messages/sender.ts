import type { ChatRoom } from '../ChatRoom';
import { customerServiceName, isCustomerServiceByMessage, isStadiumManagerByMessage } from '../message';
import { KIKO, UserProfileCache } from '../profiles';
import type { ImMessage } from '../types';

const MANAGER_IMAGE_PATH = '/assets/user/stadium_manager.png';
const KIKO_IMAGE_PATH = '/assets/user/kiko.png';

export interface Sender {
  name: string;
  /** A path on the image host. */
  avatar?: string;
  isManager?: boolean;
}

/** Returns the sender's name and avatar. Everyone at the venue has the same avatar. */
export function senderOf(message: ImMessage, { managerName }: ChatRoom): Sender {
  if (message.from === KIKO.id) return { name: KIKO.username };
  if (isCustomerServiceByMessage(message))
    return { name: customerServiceName(message), avatar: KIKO_IMAGE_PATH };
  const { username = '', avatar } = UserProfileCache.find(message.from) ?? {};
  if (isStadiumManagerByMessage(message))
    return { name: managerName || username || '馆长', avatar: MANAGER_IMAGE_PATH, isManager: true };
  return { name: username, avatar };
}
