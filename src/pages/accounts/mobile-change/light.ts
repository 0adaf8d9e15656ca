const background = { backgroundColor: '#fff' };

/** The look of these pages, for `SafeView`. */
export const light = { barStyle: 'dark-content', defaultStyle: background, style: background } as const;
