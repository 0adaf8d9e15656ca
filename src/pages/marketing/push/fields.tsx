import { Box } from 'kovan-component/Box';
import { Choice, Choices } from 'kovan-component/Choice';
import { TextInput, type TextInputProps } from 'kovan-component/input';
import { Card } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { createStyle, getSize } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { audiences, messageKinds, type PushForm } from './PushForm';

const lineHeight = 42;

const styles = createStyle({
  section: { padding: 32, gap: 12 },
  kinds: { gap: 8 },
  // Sizes the options by their labels instead of giving all of them the same width, so that they have equal
  // padding.
  kind: { flex: undefined, flexGrow: 1, flexShrink: 1 },
  room: { minHeight: 5 * lineHeight },
  // Invisible: it only measures the text for the input on top of it.
  measure: { opacity: 0 },
  text: { position: 'absolute', inset: 0, height: 'auto', lineHeight, textAlignVertical: 'top' },
});

export const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <Card color="white" style={styles.section}>
    <Text bold size={32} lineHeight={46} color="black" role="heading">
      {title}
    </Text>
    {children}
  </Card>
);

const audienceOptions = audiences.map(({ label }, value) => ({ label, value }));

interface FieldProps {
  form: PushForm;
}

export const KindField = observer(({ form, onChoose }: FieldProps & { onChoose?: () => unknown }) => (
  <Box row role="radiogroup" accessibilityLabel="信息类别" style={styles.kinds}>
    {messageKinds.map((kind, info_type) => (
      <Choice
        key={kind}
        flex
        checked={info_type === form.info_type}
        style={styles.kind}
        onPress={() => {
          form.info_type = info_type;
          onChoose?.();
        }}
      >
        {kind}
      </Choice>
    ))}
  </Box>
));

export const AudienceField = observer(({ form, disabled }: FieldProps & { disabled?: boolean }) => (
  <Choices
    accessibilityLabel="对象来源"
    options={audienceOptions}
    value={form.user_type}
    disabled={disabled}
    onChange={(audience) => {
      form.user_type = audience;
    }}
  />
));

interface MessageFieldProps
  extends FieldProps,
    Pick<TextInputProps, 'editable' | 'setRef' | 'onFocus' | 'onBlur'> {
  /** Called with the number of lines that the text takes up, including wrapped ones. */
  onLineCountChange?: (lines: number) => unknown;
}

/** Input for the message. Grows with its text. */
export const MessageField = observer(({ form, onLineCountChange, ...input }: MessageFieldProps) => (
  <Box color="bg" borderRadius={16} padding={24}>
    <Box style={styles.room}>
      <Text
        aria-hidden
        size={28}
        lineHeight={lineHeight}
        onLayout={({ nativeEvent }) =>
          onLineCountChange?.(Math.round(nativeEvent.layout.height / getSize(lineHeight)))
        }
        style={styles.measure}
      >
        {`${form.content}\u200b`}
      </Text>
      <TextInput
        multiline
        submitBehavior="newline"
        returnKeyType="default"
        accessibilityLabel="营销内容"
        placeholder="该填写内容将推送到球友的App首页，以弹窗方式直接显示"
        placeholderTextColor="text2"
        fontSize={28}
        {...input}
        defaultValue={form.content}
        onChange={(text) => {
          form.content = text;
        }}
        style={styles.text}
      />
    </Box>
  </Box>
));
