import { rootStore } from 'kovan-state/rootStore';
import { HeaderAction } from '@/components/screen/HeaderBar';

/** Other managers get the app by it. */
export default function ShareButton() {
  return <HeaderAction onPress={() => rootStore.share.onDownloadShare()}>分享</HeaderAction>;
}
