import { IconAnimate, type IconAnimateProps } from 'kovan-icon/IconAnimate';

/** Shows that somebody is heard. */
export const AnimateVoice = (props: IconAnimateProps) => (
  <IconAnimate names={['mic_1', 'mic_2']} rate={300} size={83} {...props} />
);
