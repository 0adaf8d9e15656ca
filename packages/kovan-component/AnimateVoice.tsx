import { IconAnimate, type IconAnimateProps } from 'kovan-icon/IconAnimate';

/** An animated icon that shows that someone is speaking. */
export const AnimateVoice = (props: IconAnimateProps) => (
  <IconAnimate names={['mic_1', 'mic_2']} rate={300} size={83} {...props} />
);
