import { pictureAddress } from 'kovan-state/pictureAddress';
import { quietly } from 'kovan-util/failure';
import { useEffect, useState } from 'react';

/** The addresses of stored pictures, in their order; an empty one until it is known. */
export function useAddresses(paths: string[], secret: boolean): string[] {
  const [known, setKnown] = useState<Record<string, string>>({});
  const missing = paths.filter((path) => known[path] === undefined).join('\n');
  useEffect(() => {
    if (!missing) return;
    let asked = true;
    // A picture without an address keeps its place; it can still be removed.
    const ask = async (path: string) => [path, (await quietly(pictureAddress(path, secret))) ?? ''];
    Promise.all(missing.split('\n').map(ask)).then((found) => {
      if (asked) setKnown((before) => ({ ...before, ...Object.fromEntries(found) }));
    });
    return () => {
      asked = false;
    };
  }, [missing, secret]);
  return paths.map((path) => known[path] ?? '');
}
