import { lazy } from 'kovan-state/lazy';
import type { ComponentType } from 'react';
import type { HtmlTextProps } from './HtmlText';

/**
 * Shows HTML from the servers, such as help texts. The HTML parser is large, so it is loaded on first use.
 */
export const HtmlContent: ComponentType<HtmlTextProps> = lazy(() => import('./HtmlText'));
