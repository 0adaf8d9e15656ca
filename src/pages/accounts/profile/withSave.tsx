import type { HeaderOptions } from '@/components/header';
import { headerPart } from '@/components/page';

const Save = headerPart(() => import('./SaveAction'));

/** The header of a `FieldEditor`. */
export const withSave: HeaderOptions = { right: <Save /> };
