import { cancelled } from '../error';

interface Choice {
  /** A new photo instead of a file that is there. */
  camera?: boolean;
  multiple?: boolean;
}

/** The browser's own chooser. */
export function chooseFiles(accept: string, { camera, multiple = false }: Choice = {}): Promise<File[]> {
  return new Promise((resolve, reject) => {
    const input = document.createElement('input');
    input.type = 'file';
    input.accept = accept;
    input.multiple = multiple;
    if (camera) input.setAttribute('capture', 'environment');
    input.style.display = 'none';
    const done = () => {
      const files = [...(input.files ?? [])];
      input.remove();
      if (files.length) resolve(files);
      else reject(cancelled());
    };
    input.addEventListener('change', done);
    input.addEventListener('cancel', done);
    // Some browsers forget an input that lies outside the page.
    document.body.append(input);
    input.click();
  });
}
