/** A customer for whom the venue reserves courts every week, over a range of dates. */
export interface BlockCustomer {
  unit_name: string;
  coach_name: string;
  coach_institution_desc: string;
  /** Court ids. */
  grounds: number[];
  /** From 0 (Sunday) to 6 (Saturday). */
  weeks: number[];
  mobile: string;
  /** "18" or "18:30" */
  hour_from: string;
  hour_end: string;
  /** "YYYY-MM-DD" */
  date_from: string;
  date_end: string;
  cooperate_time: string;
}

/** Initial values of the form for a new block booking. */
export const item: BlockCustomer = {
  unit_name: '',
  coach_name: '',
  coach_institution_desc: '',
  grounds: [],
  weeks: [],
  mobile: '',
  hour_from: '',
  hour_end: '',
  date_from: '',
  date_end: '',
  cooperate_time: '',
};
