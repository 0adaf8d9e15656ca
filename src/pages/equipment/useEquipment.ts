import { rootStore } from 'kovan-state/rootStore';
import { useAnswer } from 'kovan-state/useAnswer';

/** The venue's equipment of a kind, read anew when a screen opens. What is known already shows at once. */
export function useEquipment(kind: number) {
  const { equipmentSub } = rootStore;
  const { failure, reload } = useAnswer(() => equipmentSub.fetchList(kind), [kind], { quiet: true });
  return { rows: equipmentSub.rows[kind], failure: failure ?? equipmentSub.unread, reload };
}
