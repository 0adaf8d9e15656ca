import { Illustration } from 'kovan-icon/Illustration';

/** The robot shown while something large is loading. */
export const LoadingPure = () => <Illustration name="robot" width={160} />;
