import { hub } from '../sandbox/messaging/hub';
import { say } from '../sandbox/messaging/write';
import { expect, test } from './app';
import { enterVenue, lastButton } from './steps';

const own = 'club-9101';

test('older messages that come above move nothing of what is being read', async ({ app, page }) => {
  const { world } = app.sandbox;
  await enterVenue(app);
  await lastButton(page, /^俱乐部/).click();
  await lastButton(page, /^飞羽羽毛球俱乐部/).waitFor();
  const first = new Date('2026-05-10T10:17:00+08:00').getTime();
  const room = hub(world).find(own)!;
  const { members } = room;
  room.members = [];
  for (let at = 0; at < 300; at++) say(world, own, '8002', `第${at}句`, first + at * 60_000);
  room.members = members;
  await lastButton(page, /^飞羽羽毛球俱乐部/).click();
  await page.waitForTimeout(3000);
  // A phone has nothing like it.
  await page.addStyleTag({ content: '* { overflow-anchor: none !important }' });
  const release = hub(world).hold('history');
  const read = page.evaluate(async () => {
    const texts = () =>
      [...document.querySelectorAll('div')].filter((one) => /^第\d+句$/.test(one.innerHTML));
    const frame = () => new Promise(requestAnimationFrame);
    let box: Element = texts()[0]!;
    while (!/auto|scroll/.test(getComputedStyle(box).overflowY)) box = box.parentElement!;
    while (box.scrollTop > 430) {
      box.scrollTop -= 40;
      await frame();
    }
    const topOf = (one: Element) => Math.round(one.getBoundingClientRect().top);
    const text = texts().find((one) => topOf(one) > 300 && topOf(one) < 500)!.innerHTML;
    const places = new Set<number>();
    const height = box.scrollHeight;
    for (let after = 0; after < 30; after += box.scrollHeight > height + 500 ? 1 : 0) {
      places.add(topOf(texts().find((one) => one.innerHTML === text)!));
      await frame();
    }
    return [...places];
  });
  await page.waitForTimeout(1500);
  release();
  expect(await read).toHaveLength(1);
});
