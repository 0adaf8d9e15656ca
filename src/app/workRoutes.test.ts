import type { RouteName } from 'kovan-state/routes';
import { permissions } from '../../sandbox/data/permissions';
import { openings } from '../../sandbox/openings';
import { workRoutes } from './workRoutes';

const routes = Object.entries(workRoutes);

test('staff can be given every permission that a screen asks for: else sandbox/data/permissions.ts lacks it', () => {
  const given = permissions.map(({ key }) => key);
  const asked = routes.flatMap(([, { guard, key }]) => (guard && key ? key.split(',') : []));
  expect(asked.filter((key) => !given.includes(key))).toEqual([]);
});

test('what a screen needs is known to the test that opens them all: else sandbox/openings.ts lacks it', () => {
  const unknown = routes.filter(([name, { needs }]) => needs && !openings[name as RouteName]);
  expect(unknown.map(([name]) => name)).toEqual([]);
});
