import { TextButton } from 'kovan-component/TextButton';
import { contacts } from 'kovan-platform/contacts';
import { ignoreFailure } from 'kovan-util/failure';
import { useEffect, useState } from 'react';

interface MoreContactsProps {
  /** The contacts read so far. Whenever they change, access is checked again. */
  loadedContacts: unknown;
  /** Called after the user has shared more contacts, to read the phone book again. */
  onAdd: () => unknown;
}

/** Button for sharing more contacts with the app. Shown only on iPhones that share just some of them. */
export function MoreContacts({ loadedContacts, onAdd }: MoreContactsProps) {
  const [isPartial, setPartial] = useState(false);
  // Check again each time the contacts have been read: access may have been granted or changed in the
  // meantime.
  useEffect(() => {
    ignoreFailure(contacts.isPartial()).then((answer) => setPartial(Boolean(answer)));
  }, [loadedContacts]);
  if (!isPartial) return null;
  return (
    <TextButton onPress={() => contacts.chooseMore().then(onAdd)}>
      仅显示允许访问的联系人，点此添加
    </TextButton>
  );
}
