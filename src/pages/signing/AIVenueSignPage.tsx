import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { useEffect } from 'react';
import type { TakenVideo } from '@/stores/signing/VideoUpload';
import { InvestmentSigning } from './InvestmentSignPage';

/** Confirms the rules of an AI venue on video. Whoever leaves without it finds their notice again. */
export default function AIVenueSignPage(screen: ScreenProps) {
  useEffect(() => () => void rootStore.stadiumManagerAiSign.fetchAiSignInfo(), []);

  async function save({ url }: TakenVideo) {
    const { nav, stadiumManagerAiSign: signing } = rootStore;
    signing.face_video = url;
    await signing.submit();
    nav.navigate('HomeTab');
  }
  return <InvestmentSigning {...screen} save={save} />;
}
