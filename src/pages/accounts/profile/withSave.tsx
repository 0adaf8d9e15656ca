import { getSize } from 'kovan-style/style';
import type { HeaderOptions } from '@/components/header';
import { headerPart } from '@/components/page';

const Save = headerPart(() => import('./SaveAction'));

/** The header of a `FieldEditor`. */
export const withSave: HeaderOptions = {
  right: <Save />,
  // The word is short, and leaves room for a long title.
  headerTitleContainerStyle: { maxWidth: getSize(480) },
};
