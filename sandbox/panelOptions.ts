import { people } from './data/people';
import { venues } from './data/venues';

/** Returns the options of a `<select>`. Each entry has a value and a label. */
export const options = (entries: [value: string | number, name: string][]) =>
  entries.map(([value, name]) => `<option value="${value}">${name}</option>`).join('');

export const venueOptions = options(
  venues().map(({ id, name, staff }) => {
    const manager = people.find((person) => person.id === staff[0]?.user);
    return [id, `${name}（${manager?.username}）`];
  }),
);
