import { PickerRow } from 'kovan-component/PickerRow';
import { pickerWithCustom } from 'kovan-state/picker/pickers';
import { rootStore } from 'kovan-state/rootStore';
import { handled } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';

/** Answers the code of the chosen relation, and nothing when it was cancelled. */
export const relationStadium = {
  async pickerWith(code: number): Promise<number | undefined> {
    const { relations } = rootStore.stadiumManager;
    const chosen = await pickerWithCustom(relations[code - 1] ? code - 1 : 0, relations, '选择关系');
    return chosen === undefined ? undefined : chosen + 1;
  },
};

/** What the emergency contact is to the manager; saved as soon as it is chosen. */
export const RelationRow = observer(() => {
  const { info, relation_text, saveEmergencyRelation } = rootStore.stadiumManager;
  const code = Number(info.emergency_relation) || 0;
  const pick = async () => {
    const chosen = await relationStadium.pickerWith(code);
    if (chosen) await saveEmergencyRelation(chosen);
  };
  return (
    <PickerRow
      divide
      label="关系"
      value={code ? relation_text : ''}
      placeholder={relation_text}
      onPress={() => handled(pick())}
    />
  );
});
