import { toastInfo } from 'kovan-state/toast';
import { useState } from 'react';

interface ConsentOptions {
  /** Agreed earlier: it need not be read again. */
  agreed?: boolean;
  unreadText?: string;
  onChange?: (agree: boolean) => void;
}

/** The tick of an agreement that has to be read to its end first. */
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
