import { BottomBar } from 'kovan-component/BottomBar';
import { TextInput } from 'kovan-component/input';
import { Column, Row } from 'kovan-component/layout';
import { SafeView, type SafeViewHandle } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import { dismissKeyboard } from 'kovan-platform/keyboard';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useRef } from 'react';
import type { TextInput as NativeInput } from 'react-native';
import { UploadImages } from '@/components/upload/UploadImages';
import type { FeedbackBase } from '@/stores/feedback/FeedbackBase';
import { Paper } from './Paper';

const most = 4;

const styles = createStyle({
  text: { textAlignVertical: 'top' },
  cards: { paddingHorizontal: 16, paddingVertical: 24, gap: 24 },
});

interface ComposerProps {
  store: FeedbackBase & { submit(): unknown };
  /** Names the field. */
  label: string;
  /** The cards above it. */
  children: ReactNode;
}

/** A screen that ends with a text and up to four pictures for the platform. */
export const Composer = observer(({ store, label, children }: ComposerProps) => {
  const { data, setAttr, submit, missing } = store;
  const screen = useRef<SafeViewHandle>(null);
  const field = useRef<NativeInput>(null);
  const send = () => {
    dismissKeyboard();
    submit();
  };
  const leadToMissing = () => {
    if (missing?.field === 'content') return field.current?.focus();
    dismissKeyboard();
    screen.current?.scrollToTop();
    store.toast(missing!.message);
  };
  const bar = (
    <BottomBar
      text="提交"
      missing={missing?.message}
      onMissing={leadToMissing}
      busy={store.isSending}
      onPress={send}
    />
  );
  return (
    <SafeView keyboard ref={screen} bottomBar={bar}>
      <Column style={styles.cards}>
        {children}
        <Paper>
          <Column height={240}>
            <TextInput
              multiline
              accessibilityLabel={label}
              placeholder="感谢您提出的宝贵意见和建议！"
              defaultValue={data.content}
              setRef={field}
              onChange={setAttr('content')}
              submitBehavior="newline"
              returnKeyType="default"
              style={styles.text}
            />
          </Column>
        </Paper>
        <Paper>
          <Row spread centerV style={styles.mb24}>
            <Text size={32} color="black">
              上传图片
            </Text>
            <Text size={28} color="text2">
              {data.files.length}/{most}
            </Text>
          </Row>
          <UploadImages
            // One that is still on its way belongs to what was being written when it was chosen.
            key={store.subject}
            data={data.files}
            uploadable={data.files.length < most}
            onChange={(files) => Object.assign(data, { files })}
            // One that comes late may find no room left.
            onAdd={(path) => Object.assign(data, { files: [...data.files, path].slice(0, most) })}
          />
        </Paper>
      </Column>
    </SafeView>
  );
});
