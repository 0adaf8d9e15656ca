import { CustomItem } from 'kovan-component/item';
import { SwitchRow } from 'kovan-component/SwitchRow';
import { rootStore } from 'kovan-state/rootStore';
import { useAnswer } from 'kovan-state/useAnswer';
import { unlessRefused } from 'kovan-util/apiResult';
import { observer } from 'mobx-react-lite';
import { equipmentApi } from '@/stores/equipment/equipmentApi';
import type { GroundRecord } from '@/stores/venue/ground';
import { EquipmentList, OnOff } from '../EquipmentList';
import { useWaking } from '../useEquipment';

async function toggle({ id, name }: GroundRecord, opens: boolean) {
  const { alert, equipmentMain } = rootStore;
  if (await alert.tapAIOpenCloseGroundConfirm(name, opens)) await equipmentMain.togglePlayControl(id, opens);
}

/** Asks for the devices of the courts, and whether the app may switch them. */
async function load() {
  const { stadium, equipmentMain, ground } = rootStore;
  const [{ data }] = await Promise.all([
    unlessRefused(equipmentApi.getCanControlGrounds(stadium.info.id)),
    equipmentMain.fetchList(),
    ground.fetchListWithCache(),
  ]);
  return { data: Boolean(data) };
}

/** Opens and closes the courts for play. */
export default observer(function CourtsPage() {
  const { ground, equipmentMain } = rootStore;
  const {
    data: enableControl,
    failure = equipmentMain.unread,
    reload,
  } = useAnswer(load, [], { quiet: true });
  useWaking({ failure, reload });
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
            busy={equipmentMain.commanded === equipmentMain.controlOf(court.id)?.id}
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
