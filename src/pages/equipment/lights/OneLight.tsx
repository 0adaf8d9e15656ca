import { SafeView } from 'kovan-component/SafeView';
import { SwitchRow } from 'kovan-component/SwitchRow';
import { Empty, LoadingOrError } from 'kovan-component/states';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import type { EquipmentSub } from '@/stores/equipment/types';
import { useEquipment } from '../useEquipment';

interface OneLightProps {
  kind: number;
  id?: number;
  children: (light: EquipmentSub) => ReactNode;
}

/**
 * Renders a screen about one light. Shows 设备未找到 if the current venue doesn't have this light, for example
 * after a switch to another venue.
 */
export const OneLight = observer(({ kind, id, children }: OneLightProps) => {
  const { rows, failure, reload } = useEquipment(kind);
  const light = rootStore.equipmentSub.lightById(id);
  if (light) return children(light);
  return (
    <SafeView>
      {rows ? <Empty text="设备未找到" /> : <LoadingOrError failure={failure} onRetry={reload} />}
    </SafeView>
  );
});

interface ManualSwitchProps {
  light: EquipmentSub;
  confirm: (name: string, isOn: boolean) => Promise<boolean>;
  toggle: (id: number, isOn: boolean) => Promise<unknown>;
}

export const ManualSwitch = observer(({ light, confirm, toggle }: ManualSwitchProps) => (
  <SwitchRow
    label="手动开关"
    enable={Number(light.status) > 0}
    busy={rootStore.equipmentSub.commandedId === light.id}
    onChange={async (isOn) => (await confirm(light.name, isOn)) && toggle(light.id, isOn)}
  />
));
