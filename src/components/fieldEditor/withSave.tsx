import { getSize } from 'kovan-style/style';
import type { HeaderOptions } from '@/components/screen/header';
import { headerPart } from '@/components/screen/page';

const Save = headerPart(() => import('./SaveAction'));

/** The header of a `FieldEditor`. */
export const withSave: HeaderOptions = {
  right: <Save />,
  // The word is short, and leaves room for a long title.
  headerTitleContainerStyle: { maxWidth: getSize(480) },
};
