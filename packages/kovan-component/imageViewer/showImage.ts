import { action, observable } from 'mobx';

/** An address, or a picture of the app's own. */
export type ShownImage = string | number;

/** What the viewer draws; it is mounted once, above all screens. */
export const viewer = observable(
  { visible: false, images: [] as ShownImage[], index: 0, opened: 0 },
  {},
  { deep: false },
);

/** Full screen, beginning with the picture at that place. Without pictures there is nothing to open. */
export const showImageWith = action((images: ShownImage[] = [], index = 0) => {
  if (!images.length) return;
  Object.assign(viewer, { visible: true, images, index, opened: viewer.opened + 1 });
});

/** Takes one list or any number of pictures. */
export const showImage = (...images: ShownImage[] | [ShownImage[]]) => showImageWith(images.flat());

/** The pictures of the last time. */
export const show = () => showImageWith(viewer.images, viewer.index);

export const hide = action(() => {
  viewer.visible = false;
});
