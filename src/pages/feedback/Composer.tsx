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
import { FeedbackCard } from './FeedbackCard';

const maxPictures = 4;

const styles = createStyle({
  text: { textAlignVertical: 'top' },
  cards: { paddingHorizontal: 16, paddingVertical: 24, gap: 24 },
});

interface ComposerProps {
  store: FeedbackBase & { submit(): unknown };
  /** Accessibility label of the text field. */
  label: string;
  /** The cards above the text field. */
  children: ReactNode;
}

/** A screen that ends with a form for a message and up to four pictures, which `store` sends. */
export const Composer = observer(({ store, label, children }: ComposerProps) => {
  const { data, setAttr, submit, missing } = store;
  const screen = useRef<SafeViewHandle>(null);
  const contentInput = useRef<NativeInput>(null);
  const send = () => {
    dismissKeyboard();
    submit();
  };
  const focusMissing = () => {
    if (missing?.field === 'content') return contentInput.current?.focus();
    dismissKeyboard();
    screen.current?.scrollToTop();
    store.toast(missing!.message);
  };
  const bar = (
    <BottomBar
      text="提交"
      missing={missing?.message}
      onMissing={focusMissing}
      busy={store.isSending}
      onPress={send}
    />
  );
  return (
    <SafeView keyboard ref={screen} bottomBar={bar}>
      <Column style={styles.cards}>
        {children}
        <FeedbackCard>
          <Column height={240}>
            <TextInput
              multiline
              accessibilityLabel={label}
              placeholder="感谢您提出的宝贵意见和建议！"
              defaultValue={data.content}
              setRef={contentInput}
              onChange={setAttr('content')}
              submitBehavior="newline"
              returnKeyType="default"
              style={styles.text}
            />
          </Column>
        </FeedbackCard>
        <FeedbackCard>
          <Row spread centerV style={styles.mb24}>
            <Text size={32} color="black">
              上传图片
            </Text>
            <Text size={28} color="text2">
              {data.files.length}/{maxPictures}
            </Text>
          </Row>
          <UploadImages
            // Reset this field when the form switches to another venue or work order: a picture that is still
            // uploading belongs to the message for which it was chosen.
            key={store.subjectId}
            data={data.files}
            uploadable={data.files.length < maxPictures}
            onChange={(files) => Object.assign(data, { files })}
            // Drops the picture if the maximum was reached while it was uploading.
            onAdd={(path) => Object.assign(data, { files: [...data.files, path].slice(0, maxPictures) })}
          />
        </FeedbackCard>
      </Column>
    </SafeView>
  );
});
