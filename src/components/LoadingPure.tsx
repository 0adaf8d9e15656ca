import { Icons } from 'kovan-icon/Icons';

/** The robot that shows while something large is being prepared. */
export const LoadingPure = () => <Icons name="robot" size={160} color="brand" />;
