import { TextButton } from 'kovan-component/TextButton';
import { contacts } from 'kovan-platform/contacts';
import { quietly } from 'kovan-util/failure';
import { useEffect, useState } from 'react';

interface MoreContactsProps {
  /** What has been read of the phone book. */
  of: unknown;
  /** Reads it once more. */
  onAdd: () => unknown;
}

/** Shows only where an iPhone lets the app see some people: there its user adds to them. */
export function MoreContacts({ of, onAdd }: MoreContactsProps) {
  const [isPartial, setPartial] = useState(false);
  // Access may have been given, or changed, since the last reading.
  useEffect(() => {
    quietly(contacts.isPartial()).then((answer) => setPartial(Boolean(answer)));
  }, [of]);
  if (!isPartial) return null;
  return (
    <TextButton onPress={() => contacts.chooseMore().then(onAdd)}>
      仅显示允许访问的联系人，点此添加
    </TextButton>
  );
}
