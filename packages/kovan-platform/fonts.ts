/** The fonts that the app brings along, by family: their addresses in the browser. */
export const shippedFonts = new Map<string, string>();
