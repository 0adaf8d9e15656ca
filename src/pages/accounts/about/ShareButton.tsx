import { rootStore } from 'kovan-state/rootStore';
import { HeaderAction } from '@/components/screen/HeaderBar';

/** Shares the app's download page with other managers. */
export default function ShareButton() {
  return <HeaderAction onPress={() => rootStore.share.onDownloadShare()}>分享</HeaderAction>;
}
