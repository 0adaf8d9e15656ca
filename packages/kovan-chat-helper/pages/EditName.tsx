import { Box } from 'kovan-component/Box';
import { TextInput, type TextInputProps } from 'kovan-component/input';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { useState } from 'react';
import { pages } from './container';
import { BarButton, NavBar } from './NavBar';
import { ScrollPage } from './ScrollPage';

interface EditNameProps extends Pick<TextInputProps, 'maxLength' | 'keyboardType' | 'placeholder'> {
  title?: string;
  text?: string;
  /** Called with the trimmed text. This function must close the page itself. */
  submit: (text: string) => unknown;
  /** A note under the input. */
  explain?: string;
  /** Whether the page is on top. */
  isFocused?: boolean;
}

const styles = createStyle({
  field: { marginTop: 24, paddingHorizontal: 32 },
  note: { paddingHorizontal: 32, paddingVertical: 16 },
});

/** A page to edit one line of text. */
export function EditName({ title, text = '', submit, explain, isFocused, ...input }: EditNameProps) {
  const [typed, setTyped] = useState<string>();
  const finish = () => {
    const next = (typed ?? text).trim();
    if (next === text) pages.pop();
    else submit(next);
  };
  return (
    <>
      <NavBar
        title={title}
        renderLeftView={() => <BarButton text="关闭" onPress={pages.pop} />}
        rightTitle="完成"
        rightDisabled={typed === undefined}
        rightOnPress={finish}
      />
      <ScrollPage>
        <Box row centerV height={112} color="white" style={styles.field}>
          {isFocused ? (
            <TextInput
              autoFocus
              clearable
              enablesReturnKeyAutomatically
              autoCorrect={false}
              fontSize={36}
              maxLength={20}
              accessibilityLabel={title}
              {...input}
              defaultValue={typed ?? text}
              onChange={setTyped}
              onSubmitEditing={finish}
            />
          ) : (
            <Text size={36} color="black">
              {typed ?? text}
            </Text>
          )}
        </Box>
        {isFocused && explain ? (
          <Text size={28} lineHeight={42} color="text2" style={styles.note}>
            {explain}
          </Text>
        ) : null}
      </ScrollPage>
    </>
  );
}

EditName.navigatorStyle = { scene: 'FloatFromBottom', navBarHidden: true } as const;
