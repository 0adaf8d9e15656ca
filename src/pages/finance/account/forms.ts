import { rootStore } from 'kovan-state/rootStore';
import { filter } from 'kovan-util/phone';
import type { Rule } from 'kovan-util/validate';
import { accountTypes } from '@/stores/finance/codes';
import {
  type ReceiveAccount,
  type ReceiveAccountSetting,
  receiveAccountService as service,
} from '@/stores/finance/receiveAccountService';

type InputName =
  'wechat' | 'mobile' | 'code' | 'card_name' | 'card_no' | 'bank_name' | 'phone' | 'account' | 'realname';

export interface AccountValues
  extends Record<InputName | 'business_license' | 'avatar' | 'nickname', string> {
  /** 1 for weekly transfers, 0 for manual ones; `undefined` until the manager has chosen. */
  auto_settle?: number;
  /**
   * Never set: it only gives the rule for the documents a field name. The venue's record shows whether they
   * have been handed in.
   */
  papers?: never;
}

export interface AccountInput {
  name: InputName;
  label: string;
  placeholder: string;
  digits?: 'phone' | 'card';
  /** Shown below the input, until the account is bound. */
  hint?: string;
}

/** The texts, inputs and rules of one form for binding the account that receives the venue's money. */
export interface ReceiveAccountForm {
  channel: keyof typeof accountTypes;
  title?: string;
  /** The inputs. Each inner array is shown as a `Group` of its own. */
  inputs: AccountInput[][];
  hasLicence?: boolean;
  isEnterprise?: boolean;
  button: string;
  rules: Rule<AccountValues>[];
  /**
   * Returns the values for the action log, without people's names and with only the end of each number or id.
   */
  logValues: (values: AccountValues) => object;
  /** Fetches what is needed from outside the app, such as a code from WeChat, before anything is sent. */
  authorize?: () => Promise<Partial<AccountValues>>;
  /** Binds the account. Resolves to the values that the servers add to the form. */
  post: (stadium_id: number, values: AccountValues) => Promise<Partial<AccountValues> | undefined>;
}

export const hasDocuments = () => Boolean(Number(rootStore.stadium.info.is_fill_qualification));

const requiredText = (field: InputName, message: string): Rule<AccountValues> => ({
  field,
  test: (text: string) => text.trim() !== '',
  message,
});
const documentsRule: Rule<AccountValues> = {
  field: 'papers',
  test: hasDocuments,
  message: '请先上传营业资质',
};

const withoutSpaces = (text: string) => text.replace(/\s/g, '');
const maskStart = (text: string) =>
  text && `***${withoutSpaces(text).length > 4 ? withoutSpaces(text).slice(-4) : ''}`;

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
    requiredText('wechat', '请输入微信号'),
    requiredText('mobile', '请输入手机号'),
    { field: 'mobile', test: 'mobile', message: '请输入正确的手机号' },
    documentsRule,
  ],
  logValues: (values) => ({ wechat: maskStart(values.wechat), mobile: maskStart(values.mobile) }),
  authorize: async () => ({ code: await rootStore.wechat.fetchCode() }),
  async post(stadium_id, { wechat, mobile, code }) {
    const params = { stadium_id, wechat: wechat.trim(), mobile: filter(mobile), code };
    const { data } = await service.postAuthorizeWeixin(params);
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
  requiredText('card_name', '请输入账户户名'),
  requiredText('card_no', '请填写银行卡号'),
  requiredText('bank_name', '请填写完整开户行'),
  requiredText('phone', '请填写手机号（结算时短信提醒）'),
  { field: 'phone', test: 'mobile', message: '请填写正确的手机号' },
];

const cardLogValues = ({ card_no, bank_name, phone }: AccountValues) => ({
  card_no: maskStart(card_no),
  bank_name,
  phone: maskStart(phone),
});

const cardParams = ({ card_name, card_no, bank_name, phone }: AccountValues) => ({
  card_name: card_name.trim(),
  card_no: withoutSpaces(card_no),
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
  logValues: (values) => ({ ...cardLogValues(values), business_license: values.business_license }),
  async post(stadium_id, values) {
    await service.postAuthorizeBank({
      stadium_id,
      ...cardParams(values),
      business_license: values.business_license,
    });
    return undefined;
  },
};

const bankByCode: ReceiveAccountForm = {
  channel: 'bank',
  inputs: [[{ name: 'code', label: '激活码', placeholder: '请输入邀请码' }], cardInputs],
  button: bank.button,
  rules: [requiredText('code', '请填写邀请码'), ...cardRules],
  logValues: cardLogValues,
  async post(stadium_id, values) {
    await service.postAuthorizeBank({ stadium_id, ...cardParams(values), code: values.code.trim() });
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
    requiredText('account', words.missing),
    requiredText('realname', '请输入实名认证'),
    documentsRule,
    { field: 'auto_settle', test: 'required', message: '请选择结算方式' },
  ],
  logValues: ({ account, auto_settle = -1 }) => ({ account: maskStart(account), auto_settle }),
  async post(stadium_id, { account, realname, auto_settle = 0 }) {
    const params = { stadium_id, account: account.trim(), realname: realname.trim(), auto_settle };
    await service.postAuthorizeAlipay(params);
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

/** Returns the form for the payment channel that the platform has set for the current venue. */
export function formOf({ type }: ReceiveAccountSetting): ReceiveAccountForm {
  const channel = Number(type ?? accountTypes.bank);
  if (channel === accountTypes.wechat) return wechat;
  if (channel !== accountTypes.alipay) return bank;
  return Number(rootStore.stadium.info.is_wechat_stadium) === 1
    ? forms.alipayPersonal
    : forms.alipayEnterprise;
}

/** Returns the initial values of a form, taken from the account that is saved on the servers. */
export function valuesOf(form: ReceiveAccountForm, savedAccount: ReceiveAccount): AccountValues {
  const text = (value?: string) => String(value ?? '');
  const method = Number(savedAccount.auto_settle ?? -1);
  return {
    wechat: text(savedAccount.wechat || savedAccount.remark),
    mobile: text(savedAccount.mobile),
    avatar: text(savedAccount.avatar),
    nickname: text(savedAccount.nickname),
    code: '',
    card_name: text(savedAccount.card_name),
    card_no: text(savedAccount.card_no),
    bank_name: text(savedAccount.bank_name),
    phone: text(savedAccount.phone),
    business_license: text(savedAccount.business_license),
    account: text((!form.isEnterprise && savedAccount.bp_mobile) || savedAccount.remark),
    realname: text(savedAccount.signature),
    auto_settle: method >= 0 ? Math.sign(method) : undefined,
  };
}
