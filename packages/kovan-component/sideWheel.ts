import type { ScrollView } from 'react-native';

/** A phone has no wheel. */
export const turnBySideWheel = (_strip: ScrollView | null) => {};
