import { lazy } from 'kovan-state/lazy';
import type { ComponentType } from 'react';
import type { HtmlTextProps } from './HtmlText';

/** A text that the platform's editors wrote. What reads it is large, and loads with the first. */
export const HtmlContent: ComponentType<HtmlTextProps> = lazy(() => import('./HtmlText'));
