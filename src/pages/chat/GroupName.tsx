import { chatSession } from 'kovan-chat-helper/session';
import { Box } from 'kovan-component/Box';
import { IconButton } from 'kovan-component/IconButton';
import { TextInput } from 'kovan-component/input';
import { Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { OrderRoom } from './OrderRoom';

const styles = createStyle({
  field: { width: 390, height: 88 },
  pill: { position: 'absolute', top: 4, bottom: 4, left: 0, right: 0, borderRadius: 16 },
  // Without a `position`, browsers draw the input behind the pill.
  input: { position: 'relative', paddingHorizontal: 16, textAlign: 'center' },
});

/** The name of the open chat room. The pencil next to it renames the room for everyone. */
export default observer(() => {
  const [draft, setDraft] = useState<string>();
  const room = chatSession.open;
  if (!(room instanceof OrderRoom)) return null;
  if (draft !== undefined)
    return (
      <Box row style={styles.field}>
        <Box color="raisedDark" style={styles.pill} />
        <TextInput
          autoFocus
          accessibilityLabel="群名"
          fontSize={32}
          color="white"
          style={styles.input}
          defaultValue={draft}
          onChange={setDraft}
          onSubmitEditing={({ currentTarget }) => currentTarget.blur()}
          onBlur={() => {
            setDraft(undefined);
            room.rename(draft);
          }}
        />
      </Box>
    );
  const edit = () =>
    room.isChatEnd ? room.sendReminderMessage('该订单已结束，无法修改群名。') : setDraft(room.title);
  return (
    <Row centerV>
      <Text role="heading" size={36} bold={600} color="white" numberOfLines={1} style={{ flexShrink: 1 }}>
        {room.title}
      </Text>
      {!room.isMangerForbidden && (
        <IconButton name="edit" size={34} color="white" accessibilityLabel="修改群名" onPress={edit} />
      )}
    </Row>
  );
});
