import { ask } from 'kovan-component/ask';
import { Choices } from 'kovan-component/Choice';
import { DialogCard } from 'kovan-component/DialogCard';
import { DialogFooter } from 'kovan-component/dialogFooter';
import { PickerRow } from 'kovan-component/PickerRow';
import { Popup } from 'kovan-component/Popup';
import { pickerWithCustom } from 'kovan-state/picker/pickers';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { isRefusal } from 'kovan-util/apiResult';
import { useState } from 'react';
import { splitPrompt } from '@/components/robot/PromptLines';
import type { Prompt } from '@/stores/equipment/opening';

const styles = createStyle({ row: { paddingHorizontal: 0 } });

const minutes = Array.from({ length: 48 }, (_, index) => `${(index + 1) * 5}分钟`);

interface Question {
  prompt: Prompt;
  confirmText: string;
  cancelText: string;
}

interface ChooserProps extends Question {
  onConfirm: (duration: string) => unknown;
  onCancel: () => void;
}

function LightDurationChooser({ prompt, onConfirm, onCancel, ...texts }: ChooserProps) {
  const [duration, setDuration] = useState('');
  const content = splitPrompt(prompt.content).join('\n');
  const presets = prompt.items ?? [];
  const customDuration = presets.includes(duration) ? '' : duration;
  const pick = async () => {
    const at = await pickerWithCustom(minutes.indexOf(customDuration), minutes, '开灯时长');
    if (at !== undefined) setDuration(minutes[at]);
  };
  const footer = (
    <DialogFooter
      {...texts}
      missing={!duration && '请选择开灯时长'}
      onCancel={onCancel}
      onConfirm={() => onConfirm(duration)}
    />
  );
  return (
    <Popup visible label={content} onCancel={onCancel}>
      <DialogCard title={content} footer={footer}>
        <Choices
          accessibilityLabel="开灯时长"
          options={presets.map((text) => ({ label: text, value: text }))}
          value={duration}
          onChange={setDuration}
        />
        {rootStore.stadium.IsLimitAI() && (
          <PickerRow
            label="开灯时长："
            placeholder="请选择时长"
            value={customDuration}
            style={styles.row}
            onPress={pick}
          />
        )}
      </DialogCard>
    </Popup>
  );
}

/**
 * Asks how long a light should stay on, and calls `send` with the duration. The dialog stays open if the
 * servers reject the request. It closes if the response is lost: the list then shows whether the light is on.
 */
export const askDuration = (question: Question, send: (duration: string) => Promise<unknown>) =>
  ask((answer) => (
    <LightDurationChooser
      {...question}
      onCancel={answer}
      onConfirm={(duration) =>
        send(duration).then(
          () => answer(),
          (cause) => isRefusal(cause) || answer(),
        )
      }
    />
  ));
