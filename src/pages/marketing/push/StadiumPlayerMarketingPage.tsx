import { BottomBar } from 'kovan-component/BottomBar';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { CardPage } from '@/components/form/FormPage';
import { AudienceField, KindField, MessageField, Section } from './fields';
import { audiences, PushForm } from './PushForm';

/**
 * An old version of `PrecisionMarketingPage`. It sends nothing: its button only opens the list in which to
 * select people.
 */
export default observer(function StadiumPlayerMarketingPage() {
  const [form] = useState(() => new PushForm(currentScope().venue));
  const messageInput = useRef<TextInput>(null);
  const { content, user_type, missing } = form;
  const next = () =>
    rootStore.nav.navigate(audiences[user_type].picker, { title: '球友精准营销', checkbox: true });
  return (
    <CardPage
      bottomBar={
        <BottomBar
          text="下一步"
          missing={missing}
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
        <Text right size={26} color="text2">{`${content.length}/200`}</Text>
      </Section>
      <Section title="对象来源：">
        <AudienceField form={form} />
      </Section>
    </CardPage>
  );
});
