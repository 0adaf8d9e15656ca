import { useFocusEffect } from '@react-navigation/native';
import { ItemInput, type ItemInputProps } from 'kovan-component/itemInput';
import { FormBase } from 'kovan-state/FormBase';
import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import type { Rule } from 'kovan-util/validate';
import { observer } from 'mobx-react-lite';
import { useCallback, useRef, useState } from 'react';
import { CardPage, Group } from '@/components/form/FormPage';
import { useForm } from '@/components/form/useForm';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';

export type TextRules = readonly Rule<{ text: string }>[];

interface FieldEditorProps
  extends Pick<ItemInputProps, 'placeholder' | 'keyboardType' | 'format' | 'onSubmitEditing'> {
  navigation: Navigator;
  saved?: string | null;
  rules?: TextRules;
  /** Tells its own failure; the screen closes when it has succeeded. */
  save: (text: string) => Promise<unknown>;
}

/** The header's button is this screen's only while it is on top: it never saves what was left behind. */
function useHeaderSave(save: () => void) {
  const latest = useRef(save);
  latest.current = save;
  useFocusEffect(
    useCallback(() => {
      const { wrap } = rootStore;
      const own = () => latest.current();
      wrap.setCallback(own);
      return () => {
        if (wrap.callback === own) wrap.setCallback();
      };
    }, []),
  );
}

/** A screen for one text. Its route has the header `withSave`. */
export const FieldEditor = observer(({ navigation, saved, rules, save, ...input }: FieldEditorProps) => {
  const [start] = useState(saved ?? '');
  const [store] = useState(() => new FormBase({ text: start }));
  // It may have been saved while another screen lay above, or without an answer.
  const leave = useLeaveQuestion(navigation, () => ![start, saved ?? ''].includes(store.data.text));
  const form = useForm(store, { rules, send: () => save(store.data.text).then(leave) });
  useHeaderSave(form.submit);
  return (
    <CardPage>
      <Group>
        <ItemInput autoFocus {...form.field('text')} {...input} height={96} />
      </Group>
    </CardPage>
  );
});
