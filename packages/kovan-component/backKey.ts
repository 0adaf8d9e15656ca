import { device } from 'kovan-platform/device';

/** Whoever listens last is asked first. */
export const onBackKey = device.onBack;
