import { stadiumBase } from './base';
import { stadiumCache } from './cache';
import { stadiumFormat } from './format';
import { stadiumIs } from './is';
import { stadiumTime } from './time';

/** The mixins of the current venue's store. Each can use the ones before it. */
export const stadiumExtends = [stadiumBase, stadiumFormat, stadiumIs, stadiumTime, stadiumCache] as const;
