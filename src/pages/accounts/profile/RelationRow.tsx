import { PickerRow } from 'kovan-component/PickerRow';
import { pickerWithCustom } from 'kovan-state/picker/pickers';
import { rootStore } from 'kovan-state/rootStore';
import { markHandled } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';

/**
 * Picker for the emergency contact's relation to the manager. `pickerWith` resolves to the relation's code,
 * counted from 1, or to `undefined` if the user cancels.
 */
export const relationStadium = {
  async pickerWith(code: number): Promise<number | undefined> {
    const { relations } = rootStore.stadiumManager;
    const chosen = await pickerWithCustom(relations[code - 1] ? code - 1 : 0, relations, '选择关系');
    return chosen === undefined ? undefined : chosen + 1;
  },
};

/** The emergency contact's relation to the manager. Saved as soon as it is chosen. */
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
      onPress={() => markHandled(pick())}
    />
  );
});
