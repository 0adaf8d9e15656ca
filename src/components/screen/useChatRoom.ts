import type { ChatRoom } from 'kovan-chat-helper/ChatRoom';
import { network } from 'kovan-platform/network';
import { toastFail } from 'kovan-state/toast';
import { Failure } from 'kovan-util/failure';
import { useEffect, useRef } from 'react';

interface Options {
  onClose?: () => void;
  /**
   * Called to leave the screen if the room can't be opened. Omit it if the screen shows the failure itself
   * and offers a retry.
   */
  onFailure?: () => void;
}

/** Opens a chat room when the screen mounts, and closes it when the screen unmounts. */
export function useChatRoom(
  room: ChatRoom & { open(): Promise<void> },
  { onClose, onFailure }: Options = {},
) {
  const latest = useRef({ onClose, onFailure });
  latest.current = { onClose, onFailure };
  useEffect(() => {
    let isMounted = true;
    room.open().catch((cause) => {
      const { message, stale } = Failure.from(cause);
      if (!isMounted || stale || !latest.current.onFailure) return;
      toastFail(message);
      latest.current.onFailure();
    });
    const stop = network.onDisconnect(() => toastFail('网络未连接'));
    return () => {
      isMounted = false;
      stop();
      room.leave();
      latest.current.onClose?.();
    };
  }, [room]);
}
