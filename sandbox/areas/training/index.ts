/*
 * Adds, updates, shows and deletes coaches, whose rows live in one array per world. All but adding
 * go through coachOf, which refuses an unknown id.
 */
import { type Routes, refuse, requireFields } from '../../types';
import { perWorld, type World } from '../../world';

const coachRows = perWorld((): Record<string, any>[] => []);

const coachOf = (world: World, id: unknown) =>
  coachRows(world).find((coach) => coach.id === Number(id)) ?? refuse('教练不存在');

export const training: Routes = {
  'POST coach/add': ({ world, params }) => {
    requireFields(params, 'stadium_id', 'name', 'mobile', 'password');
    // The new id comes last, so it replaces any id among the params.
    coachRows(world).push({ ...params, id: world.nextId() });
  },
  'POST coach/update': ({ world, params }) => {
    requireFields(params, 'coach_id', 'name', 'mobile');
    Object.assign(coachOf(world, params.coach_id), params);
  },
  'GET coach/info': ({ world, params }) => {
    const coach = coachOf(world, params.id);
    // Name and mobile are repeated as nick_name and user_mobile, and the cooperation terms are
    // returned separately.
    return {
      coach: { ...coach, nick_name: coach.name, user_mobile: coach.mobile },
      relation: {
        coach_id: coach.id,
        cooperate_day: coach.cooperate_day,
        trainee_limit: coach.trainee_limit,
      },
    };
  },
  'POST coach/del': ({ world, params }) => {
    const rows = coachRows(world);
    rows.splice(rows.indexOf(coachOf(world, params.coach_id)), 1);
  },
};
