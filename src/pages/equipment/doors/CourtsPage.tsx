import { CustomItem } from 'kovan-component/item';
import { SwitchRow } from 'kovan-component/SwitchRow';
import { rootStore } from 'kovan-state/rootStore';
import { useRequest } from 'kovan-state/useRequest';
import { nullIfRefused } from 'kovan-util/apiResult';
import { observer } from 'mobx-react-lite';
import { equipmentApi } from '@/stores/equipment/equipmentApi';
import type { GroundRecord } from '@/stores/venue/ground';
import { EquipmentList, OnOff } from '../EquipmentList';
import { useReloadOnForeground } from '../useEquipment';

async function toggle({ id, name }: GroundRecord, opens: boolean) {
  const { alert, equipmentMain } = rootStore;
  if (await alert.tapAIOpenCloseGroundConfirm(name, opens)) await equipmentMain.togglePlayControl(id, opens);
}

/** Loads the courts' devices and the flag that allows the app to switch them. */
async function load() {
  const { stadium, equipmentMain, ground } = rootStore;
  const [{ data }] = await Promise.all([
    nullIfRefused(equipmentApi.getCanControlGrounds(stadium.info.id)),
    equipmentMain.fetchList(),
    ground.fetchListWithCache(),
  ]);
  return { data: Boolean(data) };
}

/** Page to open and close the courts for play. */
export default observer(function CourtsPage() {
  const { ground, equipmentMain } = rootStore;
  const {
    data: enableControl,
    failure = equipmentMain.reloadFailure,
    reload,
  } = useRequest(load, [], { quiet: true });
  useReloadOnForeground({ failure, reload });
  const courts = ground.list.data.filter(({ id }) => equipmentMain.controlOf(id));
  const count = enableControl === undefined ? undefined : courts.length;
  return (
    <EquipmentList
      title="片场号"
      empty="场馆没有提供开闭场设施接入"
      count={count}
      failure={failure}
      reload={reload}
    >
      {courts.map((court) => {
        const isOpen = equipmentMain.isOpen(court.id);
        return enableControl ? (
          <SwitchRow
            key={court.id}
            divide
            label={court.name}
            enable={isOpen}
            busy={equipmentMain.commandedId === equipmentMain.controlOf(court.id)?.id}
            onChange={(opens) => toggle(court, opens)}
          />
        ) : (
          <CustomItem
            key={court.id}
            divide
            showNext={false}
            label={court.name}
            value={<OnOff isOn={isOpen} />}
          />
        );
      })}
    </EquipmentList>
  );
});
