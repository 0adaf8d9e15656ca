import { Art } from 'kovan-icon/Art';

/** The robot that shows while something large is being prepared. */
export const LoadingPure = () => <Art name="robot" width={160} />;
