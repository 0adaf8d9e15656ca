import { device } from '../device';

/** Whoever listens last is asked first. */
export const onBackKey = device.onBack;
