import { BottomBar } from 'kovan-component/BottomBar';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { log } from 'kovan-util/actionLog';
import { delay } from 'kovan-util/tools';
import { observer } from 'mobx-react-lite';
import { useMemo, useRef } from 'react';
import type { TextInput } from 'react-native';
import { CardPage } from '@/components/form/FormPage';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { AudienceField, KindField, MessageField, Section } from './fields';
import { audiences, type CheckedPeople, PushForm, showRules } from './PushForm';

/**
 * Form for a message that pops up in players' or members' apps. The manager selects the recipients on the
 * next screen.
 */
export default observer(function PrecisionMarketingPage({ navigation }: ScreenProps) {
  const { config, nav } = rootStore;
  const { venue } = currentScope();
  const form = useMemo(() => new PushForm(venue), [venue]);
  const messageInput = useRef<TextInput>(null);
  useLeaveQuestion(navigation, () => form.isChanged);

  async function push(checked: CheckedPeople) {
    if (!config.checkManualMarketWithToast()) return;
    log({ path: ['运营功能', '进入精准营销', '完成精准营销', `${Object.keys(checked).length}人`] });
    await form.push(checked, 'StadiumInfoSettingVipPushSucceed');
  }

  async function next() {
    const { picker } = audiences[form.user_type];
    nav.navigate(picker, form.pickerParams(push));
    await delay(100);
    if (nav.isTopRouter(picker)) showRules();
  }

  return (
    <CardPage
      bottomBar={
        <BottomBar
          text="下一步"
          missing={form.missing}
          onMissing={() => messageInput.current?.focus()}
          onPress={next}
        />
      }
    >
      <Section title="信息类别：">
        <KindField form={form} />
      </Section>
      <Section title="营销内容：">
        <MessageField form={form} setRef={messageInput} />
      </Section>
      <Section title="对象来源：">
        <AudienceField form={form} />
      </Section>
    </CardPage>
  );
});
