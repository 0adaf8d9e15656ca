import { getSize } from 'kovan-style/style';
import type { HeaderOptions } from '@/components/screen/header';
import { headerPart } from '@/components/screen/page';

const SaveButton = headerPart(() => import('./SaveAction'));

/** The header of a `FieldEditor`. */
export const saveHeader: HeaderOptions = {
  right: <SaveButton />,
  // The save button is narrow, so there is room for a long title.
  headerTitleContainerStyle: { maxWidth: getSize(480) },
};
