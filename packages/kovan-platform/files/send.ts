import type { Upload } from './types';

/** Uploads with `XMLHttpRequest`, because `fetch` doesn't report upload progress. */
export async function send(uri: string, url: string, { headers, signal, onProgress }: Upload) {
  const content = await (await fetch(uri)).blob();
  return new Promise<{ status: number; body: string }>((resolve, reject) => {
    const request = new XMLHttpRequest();
    request.open('PUT', url);
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
    request.upload.onprogress = ({ loaded, total }) => onProgress(loaded / total);
    request.onload = () => resolve({ status: request.status, body: request.responseText });
    request.onerror = reject;
    request.onabort = reject;
    signal.addEventListener('abort', () => request.abort());
    if (signal.aborted) reject(signal.reason);
    else request.send(content);
  });
}
