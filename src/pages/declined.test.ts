/*
 * Checks that actions on staff, doors, lights and the deposit send no POST request once the
 * manager declines the confirmation. Each row of the table goes through the same steps: sign in,
 * load the venue's equipment, make `confirm` answer `false`, run the action and look at what the
 * sandbox received.
 */
import { rootStore } from 'kovan-state/rootStore';
import { ignoreFailure } from 'kovan-util/failure';
import { assembleStores } from '@/app/stores';
import type { TimerRecord } from '@/stores/equipment/types';
import { settled, signInAs, useSandbox } from '../../sandbox/testing';
import { OpenTimes } from './equipment/doors/OpenTimes';
import { PersonForm } from './equipment/entry/PersonForm';
import { LightTimers, timerTypes } from './equipment/lights/LightTimers';
import { StaffForm } from './staff/StaffForm';
import { Deposit } from './venue/box/Deposit';

const sandbox = useSandbox();
assembleStores();
afterEach(() => jest.restoreAllMocks());

/**
 * A function, like the actions in the table, so that the object is created only after the test has
 * signed in and loaded its data.
 */
const timers = () => new LightTimers(10_161, timerTypes.off);

test.each<[string, () => unknown]>([
  ['adding a staff account', () => new StaffForm().save()],
  ['deleting a staff account', () => new StaffForm({ id: 7 }).remove()],
  ['withdrawing an authorisation to enter', () => new PersonForm({ id: 7 }).remove()],
  ['keeping the door open at certain times', async () => (await OpenTimes.open()).save()],
  ['no longer keeping the door open at certain times', async () => (await OpenTimes.open()).remove()],
  ["switching a light's timer", () => timers().updateStatus({ id: 7 } as TimerRecord)],
  ["deleting a light's timer", () => timers().onDelete(7)],
  ['asking for the deposit back', () => new Deposit(101).requestRefund()],
])('%s sends nothing if the manager answers the question with 取消', async (_, act) => {
  signInAs(sandbox());
  rootStore.stadium.setInfo({ id: 101 });
  await rootStore.equipmentSub.fetchAllList();
  const confirm = jest.spyOn(rootStore.alert, 'confirm').mockResolvedValue(false);
  // An action may reject after the refusal, and that is no failure here. `Promise.resolve` also
  // covers actions that return no promise.
  await ignoreFailure(Promise.resolve(act()));
  await settled();
  // The loading above sends requests too, so only POST requests count as changes.
  const changes = sandbox()
    .sent()
    .filter(({ method }) => method === 'POST');
  // The count of 1 matters as much as the empty list: an action that stopped before asking would
  // send nothing either, and would otherwise pass.
  expect([confirm.mock.calls.length, changes.map(({ path }) => path)]).toEqual([1, []]);
});
