import { toastInfo } from 'kovan-state/toast';
import { useState } from 'react';

interface ConsentOptions {
  /** Whether the manager agreed earlier and needn't read the agreement again. */
  agreed?: boolean;
  unreadText?: string;
  onChange?: (agree: boolean) => void;
}

/**
 * Returns the state of an agreement's checkbox, which can't be ticked until the agreement has been read to
 * the end.
 */
export function useConsent({
  agreed = false,
  unreadText = '您还未阅读完协议',
  onChange,
}: ConsentOptions = {}) {
  const [isRead, setRead] = useState(agreed);
  const [agree, setAgree] = useState(agreed);
  return {
    agree,
    isRead,
    onScrollToEnd: () => setRead(true),
    toggleAgree() {
      if (!isRead) return toastInfo(unreadText);
      setAgree(!agree);
      onChange?.(!agree);
    },
  };
}
