import { cancelled } from '../error';

/** The browser's own chooser. */
export function chooseFile(accept: string, camera = false): Promise<File> {
  return new Promise((resolve, reject) => {
    const input = document.createElement('input');
    input.type = 'file';
    input.accept = accept;
    if (camera) input.setAttribute('capture', 'environment');
    input.style.display = 'none';
    const done = () => {
      const file = input.files?.[0];
      input.remove();
      if (file) resolve(file);
      else reject(cancelled());
    };
    input.addEventListener('change', done);
    input.addEventListener('cancel', done);
    // Some browsers forget an input that lies outside the page.
    document.body.append(input);
    input.click();
  });
}
