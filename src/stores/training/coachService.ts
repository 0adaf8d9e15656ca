import { get, post } from 'kovan-util/service';

export const coachFields = {
  stadium_id: 0,
  name: '',
  mobile: '',
  trainee_count_display: 0,
  cooperate_day: 0,
  password: '',
  trainee_limit: 0,
  coach_certification: '',
};

type CoachFields = typeof coachFields;

export interface CoachRecord extends Partial<CoachFields> {
  id?: number;
}

const fieldsOf = (form: CoachFields) =>
  Object.fromEntries(
    Object.entries(coachFields).map(([name, blank]) => [name, form[name as keyof CoachFields] ?? blank]),
  );

/** Requests about coaches who work with a venue. */
export const coachService = {
  postSubAccountCooperateAdd: post('coach/add', (form: CoachFields) => fieldsOf(form)),
  postSubAccountCooperateUpdate: post('coach/update', (form: CoachFields & { coach_id: number }) => ({
    coach_id: form.coach_id,
    ...fieldsOf(form),
  })),
  getSubAccountCooperateInfo: get('coach/info', (id: number, venueId = 0) => ({
    id,
    stadium_id: venueId,
  })).returns<{
    coach?: CoachRecord;
    relation?: { coach_id?: number; cooperate_day?: number; trainee_limit?: number } | null;
  }>(),
  postSubAccountCooperateDelete: post('coach/del', (coachId: number, venueId = 0) => ({
    coach_id: coachId,
    stadium_id: venueId,
  })),
};
