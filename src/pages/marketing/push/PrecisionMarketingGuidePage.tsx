import { BottomBar } from 'kovan-component/BottomBar';
import { Container } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { dismissKeyboard } from 'kovan-platform/keyboard';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useEffect, useMemo, useRef, useState } from 'react';
import { Keyboard, type TextInput } from 'react-native';
import { CardPage } from '@/components/form/FormPage';
import { useOnGoBack } from '@/components/screen/useOnGoBack';
import { guideStages, saveStage } from '@/pages/members/push/guideStage';
import { AudienceField, KindField, MessageField, Section } from './fields';
import { type CheckedPeople, PushForm } from './PushForm';

const minLines = 3;

const styles = createStyle({
  hint: { borderWidth: 2, minHeight: 88, paddingVertical: 16, paddingHorizontal: 24 },
});

/** A hint in the tutorial, shown below the field that the manager has to fill in next. */
const Hint = ({ step, text, onPress }: { step: string; text: string; onPress?: () => unknown }) => (
  <Container centerV color="chosen" bcolor="brand" borderRadius={16} style={styles.hint} onPress={onPress}>
    <Text size={28} lineHeight={42} color="black">
      <Text bold>{step}</Text>
      {text}
    </Text>
  </Container>
);

/**
 * A tutorial for sending the venue's first marketing message. As an exercise, the manager sends it to
 * themselves.
 */
export default observer(function PrecisionMarketingGuidePage(
  screen: ScreenProps<'PrecisionMarketingGuidePage'>,
) {
  const { nav } = rootStore;
  const { venue } = currentScope();
  const { onOneKeyCreateQRCodeIntro } = getParams(screen);
  const form = useMemo(() => new PushForm(venue, -1), [venue]);
  const [step, setStep] = useState<'kind' | 'text' | 'typing'>('kind');
  const [stepOneVisible, stepTwoVisible] = [step === 'kind', step === 'text'];
  const messageInput = useRef<TextInput>(null);
  const lines = useRef(0);
  useOnGoBack(screen.navigation, () => (stepTwoVisible ? setStep('kind') : nav.goBack()));

  // Blurs the input when the keyboard closes, so that the hint below it appears again. Android's back key
  // would leave the input focused.
  useEffect(() => {
    const hidden = Keyboard.addListener('keyboardDidHide', () => messageInput.current?.blur());
    return () => hidden.remove();
  }, []);

  const focusInput = () => messageInput.current?.focus();
  const askForText = () => {
    dismissKeyboard();
    setStep('text');
  };
  async function push(checked: CheckedPeople) {
    const params = { onOneKeyCreateQRCodeIntro };
    const isSent = await form.push(checked, 'StadiumInfoSettingVipPushSucceedGuide', params);
    if (isSent) saveStage(guideStages.pushed);
  }

  function next() {
    if (lines.current >= minLines)
      return nav.navigate('StadiumInfoSettingUserGuide', form.pickerParams(push));
    toastInfo('最少输入三行文字');
    askForText();
  }

  const isKindMissing = form.info_type < 0;
  const missing = isKindMissing ? '请选择信息类别' : !form.content.trim() && '请填写营销内容';
  const bar = (
    <BottomBar
      text="下一步"
      missing={missing}
      onMissing={isKindMissing ? undefined : askForText}
      onPress={next}
    />
  );
  return (
    <CardPage bottomBar={bar}>
      <Section title="信息类别：">
        <KindField form={form} onChoose={askForText} />
        {stepOneVisible && <Hint step="第一步：" text="选择要推送的信息类别" />}
      </Section>
      <Section title="营销内容：">
        <MessageField
          form={form}
          editable={!stepOneVisible}
          setRef={messageInput}
          onFocus={() => setStep('typing')}
          onBlur={() => setStep('text')}
          onLineCountChange={(count) => {
            lines.current = count;
          }}
        />
        {stepTwoVisible && (
          <Hint step="第二步：" text="点击这里填写营销内容，最少三行" onPress={focusInput} />
        )}
      </Section>
      <Section title="对象来源：">
        <AudienceField disabled form={form} />
      </Section>
    </CardPage>
  );
});
