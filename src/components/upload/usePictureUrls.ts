import { pictureUrl } from 'kovan-state/pictureUrl';
import { ignoreFailure } from 'kovan-util/failure';
import { useEffect, useState } from 'react';

/**
 * Returns the URLs of stored pictures, in the order of `paths`. While a URL is loading, or if that fails, it
 * is ''.
 */
export function usePictureUrls(paths: string[], secret: boolean): string[] {
  const [urls, setUrls] = useState<Record<string, string>>({});
  const missing = paths.filter((path) => urls[path] === undefined).join('\n');
  useEffect(() => {
    if (!missing) return;
    let isCurrent = true;
    // Ignore failures: a picture without a URL keeps its place, so that it can still be removed.
    const loadUrl = async (path: string) => [path, (await ignoreFailure(pictureUrl(path, secret))) ?? ''];
    Promise.all(missing.split('\n').map(loadUrl)).then((found) => {
      if (isCurrent) setUrls((before) => ({ ...before, ...Object.fromEntries(found) }));
    });
    return () => {
      isCurrent = false;
    };
  }, [missing, secret]);
  return paths.map((path) => urls[path] ?? '');
}
