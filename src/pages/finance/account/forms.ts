import { rootStore } from 'kovan-state/rootStore';
import { filter } from 'kovan-util/phone';
import type { Rule } from 'kovan-util/validate';
import { accountTypes } from '@/stores/finance/codes';
import {
  type ReceiveAccount,
  type ReceiveAccountSetting,
  receiveAccountService as service,
} from '@/stores/finance/receiveAccountService';

type Typed =
  'wechat' | 'mobile' | 'code' | 'card_name' | 'card_no' | 'bank_name' | 'phone' | 'account' | 'realname';

export interface AccountValues extends Record<Typed | 'business_license' | 'avatar' | 'nickname', string> {
  /** Nothing until it is chosen. */
  auto_settle?: number;
  /** Only gives their rule a field: the venue's record says whether they are in. */
  papers?: never;
}

export interface AccountInput {
  name: Typed;
  label: string;
  placeholder: string;
  digits?: 'phone' | 'card';
  /** Under it, until the account is bound. */
  hint?: string;
}

/** One way to bind the account that gets the money. */
export interface ReceiveAccountForm {
  channel: keyof typeof accountTypes;
  title?: string;
  /** A card each. */
  inputs: AccountInput[][];
  hasLicence?: boolean;
  isEnterprise?: boolean;
  button: string;
  rules: Rule<AccountValues>[];
  /** What the action log may know: no names, and of a number or id only its end. */
  logged: (values: AccountValues) => object;
  /** What must be fetched from outside the app before anything is sent. */
  consent?: () => Promise<Partial<AccountValues>>;
  /** Answers what the servers add to the form. */
  post: (stadium_id: number, values: AccountValues) => Promise<Partial<AccountValues> | undefined>;
}

export const hasPapers = () => Boolean(Number(rootStore.stadium.info.is_fill_qualification));

const filled = (field: Typed, message: string): Rule<AccountValues> => ({
  field,
  test: (text: string) => text.trim() !== '',
  message,
});
const papers: Rule<AccountValues> = { field: 'papers', test: hasPapers, message: '请先上传营业资质' };

const tight = (text: string) => text.replace(/\s/g, '');
const endOf = (text: string) => text && `***${tight(text).length > 4 ? tight(text).slice(-4) : ''}`;

const wechat: ReceiveAccountForm = {
  channel: 'wechat',
  title: '微信收款',
  inputs: [
    [
      { name: 'wechat', label: '微信号', placeholder: '请填写微信号' },
      { name: 'mobile', label: '微信绑定的手机号', placeholder: '请填写微信绑定的手机号', digits: 'phone' },
    ],
  ],
  button: '立即绑定',
  rules: [
    filled('wechat', '请输入微信号'),
    filled('mobile', '请输入手机号'),
    { field: 'mobile', test: 'mobile', message: '请输入正确的手机号' },
    papers,
  ],
  logged: (values) => ({ wechat: endOf(values.wechat), mobile: endOf(values.mobile) }),
  consent: async () => ({ code: await rootStore.wechat.fetchCode() }),
  async post(stadium_id, { wechat, mobile, code }) {
    const sent = { stadium_id, wechat: wechat.trim(), mobile: filter(mobile), code };
    const { data } = await service.postAuthorizeWeixin(sent);
    return { avatar: data?.avatar ?? '', nickname: data?.nickname ?? '' };
  },
};

const cardInputs: AccountInput[] = [
  {
    name: 'card_name',
    label: '户名',
    placeholder: '请填写账户户名',
    hint: '请填写与营业执照主体名称一致的户名',
  },
  { name: 'card_no', label: '账号', placeholder: '请填写银行卡号', digits: 'card' },
  { name: 'bank_name', label: '开户行', placeholder: '请填写完整开户行' },
  { name: 'phone', label: '手机号', placeholder: '请填写手机号（结算时短信提醒）', digits: 'phone' },
];

const cardRules: Rule<AccountValues>[] = [
  filled('card_name', '请输入账户户名'),
  filled('card_no', '请填写银行卡号'),
  filled('bank_name', '请填写完整开户行'),
  filled('phone', '请填写手机号（结算时短信提醒）'),
  { field: 'phone', test: 'mobile', message: '请填写正确的手机号' },
];

const cardLogged = ({ card_no, bank_name, phone }: AccountValues) => ({
  card_no: endOf(card_no),
  bank_name,
  phone: endOf(phone),
});

const cardOf = ({ card_name, card_no, bank_name, phone }: AccountValues) => ({
  card_name: card_name.trim(),
  card_no: tight(card_no),
  bank_name: bank_name.trim(),
  phone: filter(phone),
});

const bank: ReceiveAccountForm = {
  channel: 'bank',
  title: '银行卡收款',
  inputs: [cardInputs],
  hasLicence: true,
  button: '收款银行账号绑定',
  rules: cardRules,
  logged: (values) => ({ ...cardLogged(values), business_license: values.business_license }),
  async post(stadium_id, values) {
    await service.postAuthorizeBank({
      stadium_id,
      ...cardOf(values),
      business_license: values.business_license,
    });
    return undefined;
  },
};

const bankByCode: ReceiveAccountForm = {
  channel: 'bank',
  inputs: [[{ name: 'code', label: '激活码', placeholder: '请输入邀请码' }], cardInputs],
  button: bank.button,
  rules: [filled('code', '请填写邀请码'), ...cardRules],
  logged: cardLogged,
  async post(stadium_id, values) {
    await service.postAuthorizeBank({ stadium_id, ...cardOf(values), code: values.code.trim() });
    return undefined;
  },
};

const alipay = (
  words: Record<'label' | 'placeholder' | 'holder' | 'missing', string>,
): ReceiveAccountForm => ({
  channel: 'alipay',
  title: '支付宝收款',
  inputs: [
    [
      { name: 'account', label: words.label, placeholder: words.placeholder },
      { name: 'realname', label: '支付宝实名认证', placeholder: words.holder },
    ],
  ],
  button: '立即绑定',
  rules: [
    filled('account', words.missing),
    filled('realname', '请输入实名认证'),
    papers,
    { field: 'auto_settle', test: 'required', message: '请选择结算方式' },
  ],
  logged: ({ account, auto_settle = -1 }) => ({ account: endOf(account), auto_settle }),
  async post(stadium_id, { account, realname, auto_settle = 0 }) {
    const sent = { stadium_id, account: account.trim(), realname: realname.trim(), auto_settle };
    await service.postAuthorizeAlipay(sent);
    return undefined;
  },
});

export const forms = {
  wechat,
  bank,
  bankByCode,
  alipayPersonal: alipay({
    label: '支付宝个人账号',
    placeholder: '请填写收款支付宝账号',
    holder: '请填写支付宝认证的姓名',
    missing: '请输入个人账号',
  }),
  alipayEnterprise: {
    ...alipay({
      label: '企业支付宝账号',
      placeholder: '请填写收款支付宝企业账号',
      holder: '请填写支付宝认证的企业名称',
      missing: '请输入企业账号',
    }),
    isEnterprise: true,
  },
} satisfies Record<string, ReceiveAccountForm>;

/** The form of the channel that the platform has given the current venue. */
export function formOf({ type }: ReceiveAccountSetting): ReceiveAccountForm {
  const channel = Number(type ?? accountTypes.bank);
  if (channel === accountTypes.wechat) return wechat;
  if (channel !== accountTypes.alipay) return bank;
  return Number(rootStore.stadium.info.is_wechat_stadium) === 1
    ? forms.alipayPersonal
    : forms.alipayEnterprise;
}

/** What a form shows of an account at first, and so what it would send. */
export function valuesOf(form: ReceiveAccountForm, held: ReceiveAccount): AccountValues {
  const text = (value?: string) => String(value ?? '');
  const method = Number(held.auto_settle ?? -1);
  return {
    wechat: text(held.wechat || held.remark),
    mobile: text(held.mobile),
    avatar: text(held.avatar),
    nickname: text(held.nickname),
    code: '',
    card_name: text(held.card_name),
    card_no: text(held.card_no),
    bank_name: text(held.bank_name),
    phone: text(held.phone),
    business_license: text(held.business_license),
    account: text((!form.isEnterprise && held.bp_mobile) || held.remark),
    realname: text(held.signature),
    auto_settle: method >= 0 ? Math.sign(method) : undefined,
  };
}
