import { Card } from 'kovan-component/layout';
import { FormBase } from 'kovan-state/FormBase';
import type { ScreenProps } from 'kovan-state/navigator';
import { createStyle } from 'kovan-style/style';
import { cutText } from 'kovan-util/text';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { CountedText } from '@/components/form/CountedText';
import { FormPage, Group } from '@/components/form/FormPage';
import { useForm } from '@/components/form/useForm';
import { EntryRow } from '@/components/list/EntryRow';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { broadcast } from './broadcast';

const maxLength = 80;
const rules = [{ field: 'content', test: 'required', message: '请输入要“广播的内容”' }] as const;

const styles = createStyle({
  card: { paddingHorizontal: 32, paddingVertical: 24, gap: 12 },
});

/** Form for a message to broadcast in the venue immediately. */
export default observer(function BroadcastPage({ navigation }: ScreenProps) {
  const [store] = useState(() => new FormBase({ content: '' }));
  useLeaveQuestion(navigation, () => Boolean(store.data.content));
  const form = useForm(store, { rules, send: () => broadcast(store.data.content, store.reset) });
  return (
    <FormPage form={form} button="立即广播">
      <Card color="white" height={320} style={styles.card}>
        <CountedText
          {...form.field('content')}
          defaultValue={store.data.content}
          limit={maxLength}
          format={(text) => cutText(text, maxLength)}
          accessibilityLabel="广播内容"
          placeholder="请输入广播内容～"
          submitBehavior="newline"
          returnKeyType="default"
          onSubmitEditing={undefined}
        />
      </Card>
      <Group>
        <EntryRow label="广播记录" entry={{ to: 'AISoundBroadcastRecord' }} />
      </Group>
    </FormPage>
  );
});
