import { place } from '@/stores/place';

/** For after a wait or a question: says whether person, venue and screen are still those of now. */
export function stillHere(): () => boolean {
  const here = place();
  return () => place() === here;
}
