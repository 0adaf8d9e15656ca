/** Whether an installation package can be verified: it needs an HTTPS URL and a SHA-256 digest. */
export const isVerifiable = (url: string, digest: string) =>
  /^https:/i.test(url) && /^[\da-f]{64}$/i.test(digest);
