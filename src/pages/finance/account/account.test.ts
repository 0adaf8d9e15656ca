import { rootStore } from 'kovan-state/rootStore';
import { enableActionLog } from 'kovan-util/actionLog';
import { firstFailure } from 'kovan-util/validate';
import { assembleStores } from '@/app/stores';
import type { ReceiveAccountSetting } from '@/stores/finance/receiveAccountService';
import { currentToast, settled, signInAs, useSandbox, waitUntil } from '../../../../sandbox/testing';
import { Binding } from './Binding';
import { type AccountValues, formOf, forms, valuesOf } from './forms';
import { handIn } from './handIn';

const sandbox = useSandbox();
assembleStores();
const { alert, applyController: apply, stadium, wechat } = rootStore;
const { paperChecks, qualificationModel, errorModel } = apply;
const sent = (path: string) =>
  sandbox()
    .sent(path)
    .map(({ params }) => params);

type FormName = keyof typeof forms;

const complete = {
  ...valuesOf(forms.bank, {}),
  wechat: 'wang_yuqiu',
  mobile: '138-0000-0001',
  code: '8888',
  card_name: '飞羽体育',
  card_no: '6222 0202 0001 2345',
  bank_name: '工商银行望京支行',
  phone: '138 0000 0002',
  account: '13800000003',
  realname: '王建国',
  auto_settle: 0,
};

function createFilledBinding(name: FormName) {
  const binding = new Binding(forms[name], {});
  Object.assign(binding.data, complete);
  return binding;
}

async function agree() {
  await waitUntil(() => alert.config.state);
  alert.tapConfirm();
}

beforeEach(() => {
  signInAs(sandbox());
  stadium.setInfo({ id: 102, is_fill_qualification: 1 });
});
afterEach(() => jest.restoreAllMocks());

describe('the receiving account', () => {
  test.each<[unknown, number, FormName]>([
    ['0', 1, 'wechat'],
    [1, 0, 'bank'],
    [3, 0, 'bank'],
    [null, 0, 'bank'],
    [2, 1, 'alipayPersonal'],
    ['2', 0, 'alipayEnterprise'],
  ])('of type %p, with is_wechat_stadium %p, uses the form "%s"', (type, is_wechat_stadium, name) => {
    stadium.updateAttr({ is_wechat_stadium });
    expect(formOf({ type } as ReceiveAccountSetting)).toBe(forms[name]);
  });

  test.each<[FormName, Partial<AccountValues>, number, string | undefined]>([
    ['wechat', {}, 1, undefined],
    ['wechat', { wechat: ' ', mobile: '' }, 0, '请输入微信号'],
    ['wechat', { mobile: '23800000001' }, 0, '请输入正确的手机号'],
    ['wechat', {}, 0, '请先上传营业资质'],
    ['bank', { code: '' }, 0, undefined],
    ['bank', { bank_name: '', phone: '' }, 1, '请填写完整开户行'],
    ['bank', { phone: '1380000000' }, 1, '请填写正确的手机号'],
    ['bankByCode', { code: '', card_name: '' }, 1, '请填写邀请码'],
    ['alipayPersonal', { account: '' }, 1, '请输入个人账号'],
    ['alipayEnterprise', { account: '' }, 1, '请输入企业账号'],
    ['alipayPersonal', { auto_settle: undefined }, 0, '请先上传营业资质'],
    ['alipayPersonal', { auto_settle: undefined }, 1, '请选择结算方式'],
    ['alipayPersonal', {}, 1, undefined],
  ])(
    'in the form "%s" with the changes %j and is_fill_qualification %p gives the error %s',
    (name, changes, is_fill_qualification, message) => {
      stadium.updateAttr({ is_fill_qualification });
      expect(firstFailure({ ...complete, ...changes }, forms[name].rules)?.message).toBe(message);
    },
  );

  const card = { card_no: '***2345', bank_name: complete.bank_name, phone: '***0002' };
  test.each<[FormName, object]>([
    ['wechat', { wechat: '***uqiu', mobile: '***0001' }],
    ['bank', { ...card, business_license: '' }],
    ['bankByCode', card],
    ['alipayEnterprise', { account: '***0003', auto_settle: '0' }],
  ])(
    'the action log of the form "%s" contains no names, codes or complete numbers',
    async (name, postData) => {
      enableActionLog();
      createFilledBinding(name).logPress();
      await settled();
      expect(sent('log-notify/log').at(-1)?.postData).toEqual(postData);
    },
  );

  test('two taps send one request, and only a successful one locks the form', async () => {
    const path = 'stadium-manager-bank/authorize-bank';
    sandbox().reply(path, { code: 400, message: '邀请码错误' }, { code: 200 });
    const binding = createFilledBinding('bankByCode');
    await Promise.allSettled([binding.bind(), binding.bind(), agree()]);
    expect([sent(path).length, currentToast(), binding.isLocked]).toEqual([1, '邀请码错误', false]);

    sandbox().reply('stadium-statistics/business', { code: 500 });
    await Promise.all([binding.bind(), agree()]);
    expect([currentToast(), binding.isLocked]).toEqual(['绑定成功', true]);
    expect(sent(path)[1]).not.toHaveProperty('business_license');
    expect(sent(path)[1]).toMatchObject({
      stadium_id: '102',
      code: '8888',
      card_name: '飞羽体育',
      card_no: '6222020200012345',
      bank_name: '工商银行望京支行',
      phone: '13800000002',
    });
  });

  test.each(['the question', 'WeChat'])(
    'nothing is bound if the venue changes while %s is open',
    async (when) => {
      const switchVenue = () => stadium.setInfo({ id: 101 });
      jest.spyOn(wechat, 'fetchCode').mockImplementation(async () => {
        await settled();
        switchVenue();
        return 'code';
      });
      const bindRequest = createFilledBinding('wechat').bind();
      if (when === 'the question') switchVenue();
      await agree();
      await expect(bindRequest).rejects.toMatchObject({ stale: true });
      expect(sent('stadium-manager-bank/authorize-weixin')).toEqual([]);
    },
  );
});

describe('the documents of an application', () => {
  const check = 'stadium-enter-manage/check-pic';
  const licence = 'business_license_pic';
  const emblem = 'principal_identity_card_pic_contrary';
  const checked = () => sent(check).map(({ type, path }) => `${type}${path}`);
  beforeEach(() => apply.getStadiumInfo({ stadium_id: 102 }));

  test('a picture that is chosen during a check is checked afterwards', async () => {
    const release = sandbox().holdReplies(check);
    paperChecks.change(102, emblem, '/a');
    paperChecks.change(102, licence, '/b');
    await settled();
    expect(checked()).toEqual(['3/a']);
    release();
    await paperChecks.finished();
    expect(checked()).toEqual(['3/a', '1/b', '5']);
    expect([errorModel.hasQualification, apply.agreeModel.data.sign_video_url]).toEqual([false, '']);
  });

  test.each([
    [{ code: 400, message: '有反光' }, '有反光'],
    [{ code: 500, message: '服务繁忙' }, '图片不清晰'],
  ])('after the response %j, a picture stays and shows an error', async (reply, mark) => {
    sandbox().reply(check, reply);
    await paperChecks.change(102, licence, '/a');
    expect([qualificationModel.data[licence], errorModel.data.qualification?.[licence]]).toEqual([
      '/a',
      mark,
    ]);
    expect(checked()).toEqual(['1/a']);
  });

  test('handing in waits until the documents have been compared, and removing a document clears its error', async () => {
    sandbox().reply(check, { code: 200 }, { code: 400, message: '法人不一致' }, { code: 200 });
    const onDone = jest.fn();
    paperChecks.change(102, licence, '/a');
    await handIn(onDone);
    expect(currentToast()).toBe('请填写正确的经营资质信息');
    paperChecks.change(102, licence, '');
    await handIn(onDone);
    expect([currentToast(), errorModel.hasQualification]).toEqual(['营业执照未填写', false]);
    qualificationModel.setData({ [licence]: '/a', qualification_ignore: 0 });
    await handIn(onDone);
    expect(currentToast()).toBe('法人身份证(正面)未填写');
    expect(onDone).not.toHaveBeenCalled();

    qualificationModel.setAttr('qualification_ignore')(1);
    await Promise.allSettled([handIn(onDone), handIn(onDone)]);
    expect(onDone).toHaveBeenCalledTimes(1);
  });

  test('pictures for the previous venue never reach the next one', async () => {
    const release = sandbox().holdReplies(check);
    paperChecks.change(102, emblem, '/a');
    await settled();
    stadium.setInfo({ id: 101 });
    await apply.getStadiumInfo({ stadium_id: 101 });
    paperChecks.change(102, licence, '/b');
    release();
    await paperChecks.finished();
    expect(checked()).toEqual(['3/a']);
    expect(qualificationModel.data[emblem]).not.toBe('/a');
    expect(apply.agreeModel.data.sign_video_url).toBe('/sign.mp4');
  });

  test('an attachment stays in the list until the servers have deleted it, and a failure is shown', async () => {
    const remove = 'stadium-enter-manage/del-attachment';
    for (const path of ['/a', '/b']) paperChecks.changeAttachment(102, path, true);
    sandbox().reply(remove, { code: 400, message: '不能删除' }, { code: 200 });
    await paperChecks.changeAttachment(102, '/a', false);
    expect([currentToast(), ...qualificationModel.attachments]).toEqual(['不能删除', '/a', '/b']);
    paperChecks.changeAttachment(102, '/a', false);
    await paperChecks.changeAttachment(102, '/a', false);
    expect([sent(remove).length, ...qualificationModel.attachments]).toEqual([2, '/b']);
  });
});
