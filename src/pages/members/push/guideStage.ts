import { rootStore } from 'kovan-state/rootStore';
import { currentScope, ifSameVenue } from 'kovan-state/scope';
import { ignoreFailure } from 'kovan-util/failure';
import { post, typedParams } from 'kovan-util/service';

/** Values of the venue's `guide_stage`: its progress in the tutorial on precision marketing. */
export const guideStages = { pushed: 1, seen: 2, done: 3 };

const postStage = post('stadium/guide-stage', typedParams<{ stadium_id: number; stage: number }>);

/** Saves the venue's progress in the tutorial. If the request fails, the tutorial continues anyway. */
export async function saveStage(stage: number) {
  const { stadiumDetail } = rootStore;
  const reply = await ignoreFailure(ifSameVenue(postStage({ stadium_id: currentScope().venue, stage })));
  if (reply) stadiumDetail.setInfo({ ...stadiumDetail.info, guide_stage: stage });
}

/**
 * Parameters of the tutorial's pages: a callback that each page passes on to the next. The last page runs it
 * after opening the home screen's AI tab.
 */
export type GuideParams = { onOneKeyCreateQRCodeIntro: unknown };

/** Blocks going back: a page of the tutorial can only be left with its button. */
export const blockBack = () => true;
