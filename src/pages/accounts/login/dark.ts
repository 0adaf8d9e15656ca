import { colors } from 'kovan-style/colors';

const background = { backgroundColor: colors.black };

/** The look of the sign-in pages, for `SafeView`. */
export const dark = { barStyle: 'light-content', defaultStyle: background, style: background } as const;
