import { usePalette } from 'kovan-component/palette';
import { Icons } from 'kovan-icon/Icons';

/** The arrow of a row that opens another screen. */
export const Arrow = () => <Icons name="next" size={28} color={usePalette().text2} />;
