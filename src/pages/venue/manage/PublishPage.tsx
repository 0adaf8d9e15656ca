import { BottomBar } from 'kovan-component/BottomBar';
import { Card } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { confirm, isChanging } from 'kovan-state/alerts';
import type { Navigator } from 'kovan-state/navigator';
import { RecordForm } from 'kovan-state/RecordForm';
import { toastInfo } from 'kovan-state/toast';
import { createStyle } from 'kovan-style/style';
import { log } from 'kovan-util/actionLog';
import { markHandled } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { CountedText } from '@/components/form/CountedText';
import { unsavedQuestion, useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { reloadHome } from '@/stores/home/reloadHome';
import { publishText, type VenueText } from './venueTexts';

const question = { ...unsavedQuestion, contentText: '退出后，您所编辑未发布的内容将不会保存' };

const styles = createStyle({
  card: { marginTop: 16, marginBottom: 24, paddingHorizontal: 32, paddingVertical: 24, gap: 16 },
});

interface PublishPageProps {
  navigation: Navigator;
  venueText: VenueText;
}

export const PublishPage = observer(({ navigation, venueText }: PublishPageProps) => {
  const { label, placeholder, limit, path, actionName } = venueText;
  const [form] = useState(() => new RecordForm({ text: venueText.read() }));
  const { known, sent, data } = form;
  const { text } = data;
  const leave = useLeaveQuestion(navigation, () => form.isChanged, question);
  const editor = useRef<TextInput>(null);
  const tooLong = text.length > limit && `已超过${limit}个字`;
  const isSame = !sent && text.trim() === known.text.trim();
  const unchangedText = isSame && (text.trim() ? '内容没有修改' : '请填写内容');

  async function send() {
    log({ path, postData: { content: text } });
    if (tooLong) return toastInfo(tooLong);
    const emptied = text.trim() ? '' : `发布后将清空${label}`;
    if (!(await confirm({ title: '确认是否发布？', content: emptied }))) return;
    await publishText(venueText, form).finally(reloadHome);
    leave();
  }

  return (
    <SafeView
      bottomBar={
        <BottomBar
          text="发布"
          missing={tooLong || unchangedText}
          busy={isChanging(actionName)}
          onMissing={tooLong ? send : () => editor.current?.focus()}
          onPress={() => markHandled(send())}
        />
      }
    >
      <Card flex color="white" style={styles.card}>
        <CountedText
          limit={limit}
          submitBehavior="newline"
          returnKeyType="default"
          setRef={editor}
          accessibilityLabel={label}
          placeholder={placeholder}
          defaultValue={text}
          onChange={form.setAttr('text')}
        />
      </Card>
    </SafeView>
  );
});
