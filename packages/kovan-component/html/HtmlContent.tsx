import { lazy } from 'kovan-state/lazy';
import type { ComponentType } from 'react';
import type { HtmlTextProps } from './HtmlText';

/** Shows HTML written by the platform's editors. The HTML parser is large, so it is loaded on first use. */
export const HtmlContent: ComponentType<HtmlTextProps> = lazy(() => import('./HtmlText'));
