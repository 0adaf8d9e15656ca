import { people } from './data/people';
import { venues } from './data/venues';

/** The entries of a `<select>`, each a value and its name. */
export const options = (entries: [value: string | number, name: string][]) =>
  entries.map(([value, name]) => `<option value="${value}">${name}</option>`).join('');

export const venueOptions = options(
  venues().map(({ id, name, staff }) => {
    const manager = people.find((person) => person.id === staff[0]?.user);
    return [id, `${name}（${manager?.username}）`];
  }),
);
