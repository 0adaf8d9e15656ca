import type { ChatRoom } from 'kovan-chat-helper/ChatRoom';
import { network } from 'kovan-platform/network';
import { toastFail } from 'kovan-state/toast';
import { Failure } from 'kovan-util/failure';
import { useEffect, useRef } from 'react';

interface Options {
  /** Runs when the room has closed. */
  onClose?: () => void;
  /** A room that can't be opened is left, unless it says so itself and offers another try. */
  onFailure?: () => void;
}

/** Opens a room with its screen and closes it with it. */
export function useRoomLife(
  room: ChatRoom & { open(): Promise<void> },
  { onClose, onFailure }: Options = {},
) {
  const latest = useRef({ onClose, onFailure });
  latest.current = { onClose, onFailure };
  useEffect(() => {
    let isHere = true;
    room.open().catch((cause) => {
      const { message, stale } = Failure.from(cause);
      if (!isHere || stale || !latest.current.onFailure) return;
      toastFail(message);
      latest.current.onFailure();
    });
    const stop = network.onLoss(() => toastFail('网络未连接'));
    return () => {
      isHere = false;
      stop();
      room.leave();
      latest.current.onClose?.();
    };
  }, [room]);
}
