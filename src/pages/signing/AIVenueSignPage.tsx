import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { useEffect, useRef } from 'react';
import type { TakenVideo } from '@/stores/signing/VideoUpload';
import { InvestmentSigning } from './InvestmentSignPage';

const scope = () => JSON.stringify(currentScope());

/** Confirms the rules of an AI venue on video. Whoever leaves without it finds their notice again. */
export default function AIVenueSignPage(screen: ScreenProps) {
  const isSigned = useRef(false);
  useEffect(() => {
    const here = scope();
    return () => {
      const { stadium, stadiumManagerAiSign: signing } = rootStore;
      if (!isSigned.current && here === scope() && stadium.ai_online_during) signing.visible = true;
    };
  }, []);

  async function save({ url }: TakenVideo) {
    const { nav, stadiumManagerAiSign: signing } = rootStore;
    signing.face_video = url;
    await signing.submit();
    isSigned.current = true;
    nav.navigate('HomeTab');
    signing.toastSuccess('保存成功');
  }
  return <InvestmentSigning {...screen} save={save} />;
}
