import { action, observable } from 'mobx';

/** URL of an image, or the number that `require` returns for an image that is bundled with the app. */
export type ShownImage = string | number;

/** State of the image viewer, which is mounted once, above all screens. */
export const viewer = observable(
  { visible: false, images: [] as ShownImage[], index: 0, openCount: 0 },
  {},
  { deep: false },
);

/** Shows images in full screen, starting with the one at `index`. Does nothing without images. */
export const showImageWith = action((images: ShownImage[] = [], index = 0) => {
  if (!images.length) return;
  Object.assign(viewer, { visible: true, images, index, openCount: viewer.openCount + 1 });
});

/** Shows one or more images in full screen, given as arguments or as one array. */
export const showImage = (...images: ShownImage[] | [ShownImage[]]) => showImageWith(images.flat());

/** Opens the viewer with the same images as last time. */
export const show = () => showImageWith(viewer.images, viewer.index);

export const hide = action(() => {
  viewer.visible = false;
});
