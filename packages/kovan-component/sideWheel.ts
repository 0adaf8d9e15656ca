import type { ScrollView } from 'react-native';

/** In browsers, lets a mouse wheel scroll a horizontal strip. Phones have no wheel. */
export const scrollSidewaysByWheel = (_strip: ScrollView | null) => {};
