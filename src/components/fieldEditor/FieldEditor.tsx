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
  /** Saves the text, and must show its own errors. The screen closes once the text is saved. */
  save: (text: string) => Promise<unknown>;
}

/**
 * Connects the header's save button to this screen while it is on top, so that the button never saves a
 * screen underneath.
 */
function useHeaderSave(save: () => void) {
  const latest = useRef(save);
  latest.current = save;
  useFocusEffect(
    useCallback(() => {
      const { wrap } = rootStore;
      const saveLatest = () => latest.current();
      wrap.setCallback(saveLatest);
      return () => {
        if (wrap.callback === saveLatest) wrap.setCallback();
      };
    }, []),
  );
}

/** A screen for editing a single text field. The route needs the header `saveHeader`. */
export const FieldEditor = observer(({ navigation, saved, rules, save, ...input }: FieldEditorProps) => {
  const [start] = useState(saved ?? '');
  const [store] = useState(() => new FormBase({ text: start }));
  // Leave without asking if the text equals the stored one: it may have been saved while another screen was
  // on top, or by a request whose response was lost.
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
