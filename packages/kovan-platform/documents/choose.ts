import { cancelled } from '../error';

interface PickerOptions {
  /** Takes a new photo instead of choosing an existing file. */
  camera?: boolean;
  multiple?: boolean;
}

/** Opens the browser's file picker. Rejects with `cancelled()` if no file is chosen. */
export function chooseFiles(
  accept: string,
  { camera, multiple = false }: PickerOptions = {},
): Promise<File[]> {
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
    // Add the input to the page: some browsers would otherwise lose it.
    document.body.append(input);
    input.click();
  });
}
