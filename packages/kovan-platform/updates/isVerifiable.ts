/** Whether a package comes with what tells it from another one: its SHA-256, and an encrypted way. */
export const isVerifiable = (url: string, digest: string) =>
  /^https:/i.test(url) && /^[\da-f]{64}$/i.test(digest);
