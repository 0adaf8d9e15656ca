import { rootStore } from 'kovan-state/rootStore';
import { setTransport } from 'kovan-util/api';
import { setClock } from 'kovan-util/clock';
import { toJS } from 'mobx';
import { assembleStores } from '@/app/stores';
import { Courts } from '@/pages/booking/courts/Courts';
import { CourseForm } from '@/pages/training/courses/CourseForm';
import { signInAs, useSandbox } from '../../sandbox/testing';
import { courseService } from './training/courseService';

beforeEach(() => setClock('2026-05-13 10:17:00'));
const sandbox = useSandbox();
assembleStores();
const { equipmentMain, ground, home, stadium } = rootStore;

test.each<[string, () => Promise<unknown>]>([
  [
    'the courts of a day',
    async () => {
      const courts = new Courts();
      await courts.choose();
      return courts.cells;
    },
  ],
  [
    'the courts that can be opened',
    async () => {
      await Promise.all([equipmentMain.fetchList(), ground.fetchList()]);
      return ground.list.data.map(({ id }) => equipmentMain.controlOf(id)?.id);
    },
  ],
  [
    "today's income",
    async () => {
      await home.fetchStatistics();
      return toJS(home.todayIncome);
    },
  ],
  [
    'the students of a course',
    async () => {
      const { data: students } = await courseService.getStudentOptions(101);
      const form = new CourseForm(1, { students: students!.map(({ id }) => id) });
      form.chooseStudent(students![0]!.id);
      return toJS(form.data.students);
    },
  ],
])('%s: the same, whether the servers send numbers as strings or not', async (_, read) => {
  signInAs(sandbox());
  stadium.setInfo({ id: 101 });
  const fromStrings = await read();
  expect(JSON.stringify(fromStrings).length).toBeGreaterThan(4);
  setTransport(sandbox().fetch);
  expect(await read()).toEqual(fromStrings);
});
