import { RedPacketStore } from 'kovan-red-package/RedPacketStore';
import { rootStore } from 'kovan-state/rootStore';

export function registerRedPacketStores() {
  rootStore.addStore('redPackets', new RedPacketStore());
}
