import { useInk } from 'kovan-component/ground';
import { Icons } from 'kovan-icon/Icons';

/** Says that a tap leads on. */
export const Arrow = () => <Icons name="next" size={28} color={useInk().text2} />;
