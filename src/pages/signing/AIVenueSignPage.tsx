import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { useEffect } from 'react';
import type { RecordedVideo } from '@/stores/signing/VideoUpload';
import { InvestmentSigning } from './InvestmentSignPage';

/**
 * Lets the manager confirm the rules of an AI venue on video. If they leave without doing so, the notice with
 * the rules opens again.
 */
export default function AIVenueSignPage(screen: ScreenProps) {
  useEffect(() => () => void rootStore.stadiumManagerAiSign.fetchAiSignInfo(), []);

  async function save({ url }: RecordedVideo) {
    const { nav, stadiumManagerAiSign: signing } = rootStore;
    signing.face_video = url;
    await signing.submit();
    nav.navigate('HomeTab');
  }
  return <InvestmentSigning {...screen} save={save} />;
}
