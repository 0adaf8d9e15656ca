import { Illustration } from 'kovan-icon/Illustration';

/** The picture of a robot that is shown while something large is loading. */
export const LoadingPure = () => <Illustration name="robot" width={160} />;
