import { cancelled } from '../error';

/** Resolves with an address that holds until the page closes. */
export function chooseFile(accept: string, camera: boolean): Promise<string> {
  return new Promise((resolve, reject) => {
    const input = document.createElement('input');
    input.type = 'file';
    input.accept = accept;
    if (camera) input.setAttribute('capture', 'environment');
    input.style.display = 'none';
    const done = () => {
      const file = input.files?.[0];
      input.remove();
      if (file) resolve(URL.createObjectURL(file));
      else reject(cancelled());
    };
    input.addEventListener('change', done);
    input.addEventListener('cancel', done);
    // Some browsers forget an input that lies outside the page.
    document.body.append(input);
    input.click();
  });
}
