/*
 * Keeps a venue's training institutions, its training description and the posters for them. The
 * list, add, delete, publish and poster routes go through permittedVenue, which asks for the
 * stadium-course permission, while trainingFigures needs just the venue. The web page route is
 * open and looks the user up by a token instead.
 */
import { posters } from '../../data/posters';
import { institutionsOf, traineesOf } from '../../data/training';
import { site } from '../../files/site';
import { type Call, open, type Routes, refuse, requireFields } from '../../types';
import { pathOfPoster } from '../marketing';
import { venueOf, venueWithPermission } from '../venue';

const permittedVenue = (call: Call) => venueWithPermission(call, 'stadium-course');

const institutionsAt = ({ world }: Call, id: number) =>
  institutionsOf(world).filter(({ stadium_id }) => stadium_id === id);

/** Returns the training figures for the management tab. */
export function trainingFigures(call: Call) {
  const { id, detail } = venueOf(call);
  // Counts trainees without a nonzero trainee_type, the same ones that can be picked for courses.
  const students = traineesOf(call.world).filter(
    ({ stadium_id, trainee_type }) => stadium_id === id && !trainee_type,
  );
  return {
    total: institutionsAt(call, id).length,
    trainee: students.length,
    publish: detail?.train_description ? 1 : 0,
  };
}

function find(call: Call, id: unknown) {
  const rows = institutionsAt(call, permittedVenue(call).id);
  return rows.find((row) => row.id === Number(id)) ?? refuse('培训机构不存在');
}

export const institutions: Routes = {
  'GET train/list': (call) => institutionsAt(call, permittedVenue(call).id),
  'POST train/add': (call) => {
    const { world, params } = call;
    requireFields(params, 'institution_name', 'username', 'mobile', 'id');
    const { institution_name, username: user_name, mobile } = params;
    if (!/^1\d{10}$/.test(mobile)) refuse('手机号格式错误');
    const { id: stadium_id } = permittedVenue(call);
    // The number has to be unique within this venue; another venue may authorise the same one.
    if (institutionsAt(call, stadium_id).some((one) => one.mobile === mobile)) refuse('该手机号已授权');
    institutionsOf(world).unshift({ id: world.nextId(), stadium_id, institution_name, user_name, mobile });
  },
  'POST train/del': (call) => {
    const all = institutionsOf(call.world);
    // find refuses first, so indexOf can't return -1 here and make splice remove the last row.
    all.splice(all.indexOf(find(call, call.params.id)), 1);
  },
  'POST train/publish': (call) => {
    const venue = permittedVenue(call);
    // Spreads the old detail so that its other fields survive. A request without a description
    // stores an empty one, and trainingFigures then reports publish as 0.
    venue.detail = { ...venue.detail, train_description: call.params.description ?? '' };
  },
  'GET poster/train': (call) => {
    requireFields(call.params, 'category_id');
    // Called for its refusal alone: the institution must belong to the venue, though its row isn't
    // used.
    find(call, call.params.train_id);
    return posters
      .filter(({ category_id }) => category_id === Number(call.params.category_id))
      .map(({ id }) => ({ id, picurl: pathOfPoster(Number(call.params.stadium_id), id) }));
  },
  /** The response is a web page, so the token is a parameter of the URL. */
  'GET training/index': open(({ world, params }) =>
    site(world.userOf(String(params.token)) ? 'training' : ''),
  ),
};
