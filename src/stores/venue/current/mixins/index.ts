import { stadiumBase } from './base';
import { stadiumCache } from './cache';
import { stadiumFormat } from './format';
import { stadiumIs } from './is';
import { stadiumTime } from './time';

/** What the store of the current venue is made of, each of them building on those before. */
export const stadiumExtends = [stadiumBase, stadiumFormat, stadiumIs, stadiumTime, stadiumCache] as const;
