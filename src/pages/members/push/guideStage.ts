import { rootStore } from 'kovan-state/rootStore';
import { currentScope, inScope } from 'kovan-state/scope';
import { quietly } from 'kovan-util/failure';
import { fields, post } from 'kovan-util/service';

/** How far the venue has come in the tutorial of precision marketing. */
export const guideStages = { pushed: 1, seen: 2, done: 3 };

const postStage = post('stadium/guide-stage', fields<{ stadium_id: number; stage: number }>);

/** The tutorial goes on also when the servers don't hear of it. */
export async function reachStage(stage: number) {
  const { stadiumDetail } = rootStore;
  const reply = await quietly(inScope(postStage({ stadium_id: currentScope().venue, stage })));
  if (reply) stadiumDetail.setInfo({ ...stadiumDetail.info, guide_stage: stage });
}

/** The AI tab's next step, handed along the tutorial. */
export type GuideParams = { onOneKeyCreateQRCodeIntro: unknown };

/** Only its button leaves a page of the tutorial. */
export const stay = () => true;
