import { now } from 'kovan-util/clock';
import { ordersOf } from '../sandbox/data/orders';
import { expect, test } from './app';
import { tapTwice } from './steps';

test('a phone booking can replace a court that was just taken, and be paid with a membership card', async ({
  app,
  page,
}) => {
  await app.open();
  await app.agree();
  await app.signIn();
  await page.getByText('飞羽智能羽毛球馆').click();
  await page.getByLabel('添加订场').click();
  await expect(page.getByLabel('订场球友手机')).toBeVisible();

  await page.getByRole('radio', { name: /^明天/ }).last().click();
  const start = page.getByRole('button', { name: /^08:00/ });
  await start.click();
  await expect(start).toHaveAccessibleName('08:00开始');
  await tapTwice(page.getByRole('button', { name: /^10:00/ }));
  const grounds = page.getByRole('checkbox');
  const [takenCourt, freeCourt] = [grounds.first(), grounds.nth(1)];
  await takenCourt.click();
  const submit = page.getByRole('button', { name: '提交' });

  // Another customer books the first court meanwhile: the form keeps its input and shows that court as taken.
  const { world } = app.sandbox;
  const tomorrow = now().add(1, 'day').format('YYYY-MM-DD');
  const courtName = (await takenCourt.getAttribute('aria-label'))!.split(' ')[0];
  const { id } = world.grounds.find(({ stadium_id, name }) => stadium_id === 101 && name === courtName)!;
  const period = { valid_time_start: `${tomorrow} 08:00:00`, valid_time_end: `${tomorrow} 09:00:00` };
  const other = ordersOf(world).find(
    ({ stadium_id, bill_status }) => stadium_id === 101 && bill_status === 1,
  )!;
  ordersOf(world).unshift({ ...other, ...period, id: world.nextId(), ground_ids: [id] });
  await submit.click();
  await expect(page.getByText('该时间段的场地已被预订，请重新选择')).toBeVisible();
  await expect(takenCourt).toHaveAccessibleName(/已被订 点此移除$/);
  await expect(page.getByText(/片场已被订，请移除$/)).toBeVisible();
  await expect(takenCourt).toBeChecked();

  await freeCourt.click();
  const [name, price] = (await freeCourt.getAttribute('aria-label'))!.split(' ') as [string, string];
  await tapTwice(takenCourt);
  await page.getByLabel('订场球友手机').fill('13910010001');
  await page.getByText('可选').click();
  await page.getByText('储值卡').click();
  await page.getByRole('button', { name: '确定' }).click();
  await expect(page.getByText(`场地费用${price}`)).toBeVisible();
  await expect(page.getByText(`实收金额${price}`)).toBeVisible();

  await submit.dblclick();
  await expect(page.getByText('下单成功~')).toBeVisible();
  const [order, ...more] = app.sandbox.sent('bill/create-by-manager').slice(1);
  expect(more).toEqual([]);
  expect(order!.params).toMatchObject({ mobile: '13910010001', card_id: '6001' });

  // The new order is counted at once, and its court shows as booked.
  const paidSummary = `已收款 ${Number(price.slice(1))} 元 1 单`;
  await expect(page.getByRole('button', { name: paidSummary })).toBeVisible();
  await page.getByRole('radio', { name: /^明天/ }).click();
  await page.getByRole('button', { name: /^08:00 剩余/ }).click();
  await expect(page.getByRole('button', { name: `${name} 08:00 已订` })).toBeVisible();
});
