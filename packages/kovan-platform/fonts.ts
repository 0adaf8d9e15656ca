/** URLs of the bundled fonts in a browser, keyed by font family. */
export const fontUrls = new Map<string, string>();
