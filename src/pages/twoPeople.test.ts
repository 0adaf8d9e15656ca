import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import { ApplyController } from '@/stores/apply/applyController';
import { authUserService } from '@/stores/equipment/authUserService';
import { staffService } from '@/stores/staff/staffService';
import { signedIn, useSandbox } from '../../sandbox/testing';
import { PersonForm } from './equipment/entry/PersonForm';
import { StaffForm } from './staff/StaffForm';

const sandbox = useSandbox();
assembleStores();
const confirm = jest.spyOn(rootStore.alert, 'confirm');

beforeEach(() => {
  signedIn(sandbox());
  rootStore.stadium.setInfo({ id: 101 });
  confirm.mockReset().mockResolvedValue(true);
});

/** What two people do to the same record, which both have opened before either saves. */
interface Case<Form, Row> {
  read: () => Promise<Row>;
  form: (row: Row) => Form;
  his: (form: Form) => unknown;
  mine: (form: Form) => unknown;
  save: (form: Form) => Promise<unknown>;
  /** What the servers have then. */
  both: object;
}

/** Answers how a case is played, so that each has types of its own. */
const played =
  <Form, Row>({ read, form, his, mine, save, both }: Case<Form, Row>) =>
  async () => {
    const [one, other] = [form(await read()), form(await read())];
    his(one);
    await save(one);
    mine(other);
    await save(other);
    expect(await read()).toMatchObject(both);
  };

const person = async () => (await authUserService.getPersons(101, 1)).data!.find(({ id }) => id === 4)!;
const account = async () => (await staffService.getUser({ id: 703, stadium_id: 101 })).data!;

async function application() {
  sandbox().world.venue(101)!.apply_status = 3;
  return (await new ApplyController().getStadiumInfo({ stadium_id: 101 }))!;
}

test.each([
  [
    'the contact person of an application, and its prices',
    played({
      read: application,
      form(row) {
        const phone = new ApplyController();
        phone.setStore(rootStore);
        phone.loadData(row);
        return phone;
      },
      his: ({ stadiumInfoModel }) => stadiumInfoModel.setAttr('guard')('吴一'),
      mine: ({ businessInfoModel: model }) =>
        model.changePriceItem(model.data.stadium_prices[0]!, { price: 60 }),
      save: (phone) => phone.savePages(),
      both: {
        stadium: { guard: '吴一' },
        business: {
          stadium_prices: expect.arrayContaining([expect.objectContaining({ id: 801, price: 6000 })]),
        },
      },
    }),
  ],
  [
    'the end of an authorisation, and its remark',
    played({
      read: person,
      form: (row) => new PersonForm(row),
      his: (form) => form.setAttr('effect_time_end')('2020-01-01'),
      mine: (form) => form.setAttr('remark')('周五晚'),
      save: (form) => form.save(),
      both: { effect_time_end: '2020-01-01 00:00:00', remark: '周五晚' },
    }),
  ],
  [
    'a right of a member of staff, and his remark',
    played({
      read: account,
      form: (row) => new StaffForm(row),
      his: (form) => form.toggle(11),
      mine: (form) => form.setAttr('description')('周五晚'),
      save: (form) => form.save(),
      both: { description: '周五晚', perms: expect.not.objectContaining({ perm_11: '1' }) },
    }),
  ],
])('%s: neither is lost, and nobody is asked', async (_, play) => {
  await play();
  expect(confirm).not.toHaveBeenCalledWith(expect.objectContaining({ cancelText: '保留现有' }));
});

test.each([
  ['mine', true, '周教练（女）'],
  ['what stands', false, '周老师'],
])(
  'where both have changed the same thing, the manager reads it and takes %s',
  async (_, isMine, username) => {
    const [one, other] = [new PersonForm(await person()), new PersonForm(await person())];
    one.setAttr('username')('周老师');
    await one.save();
    confirm.mockImplementation(async ({ contentText, cancelCallback } = {}) => {
      expect(contentText).toBe('现在是\n姓名：周老师');
      if (!isMine) cancelCallback?.();
      return isMine;
    });
    other.setAttr('username')('周教练（女）');
    other.setAttr('remark')('周五晚');
    await other.save();
    expect(await person()).toMatchObject({ username, remark: '周五晚' });
  },
);

test('what somebody has deleted is told, and stays deleted', async () => {
  const form = new PersonForm(await person());
  await authUserService.postDelete(4);
  form.setAttr('remark')('周五晚');
  await expect(form.save()).rejects.toMatchObject({ message: '该记录已被删除' });
  expect(sandbox().sent('stadium-auth-user/update')).toEqual([]);
});
