import { rootStore } from 'kovan-state/rootStore';
import { leadingNumber } from 'kovan-util/number';
import { filter, isTelOrMobile } from 'kovan-util/phone';
import { firstFailure, type Rule } from 'kovan-util/validate';
import type { Application, PriceRow } from './application';

type FormRule = Rule<Application>;

const ruleFor =
  (test: FormRule['test']) =>
  (field: keyof Application, message: string): FormRule => ({ field, test, message });

const notEmpty = ruleFor(Boolean);
const mobile = ruleFor('mobile');
const positive = ruleFor((value) => leadingNumber(value) > 0);
const notNegative = ruleFor((value) => value !== '' && Number(value) >= 0);
const first = ruleFor(([one]) => Boolean(one));
const second = ruleFor(([, two]) => Boolean(two));

/**
 * Skips `rules` if the field named by `waived` is set: the platform then doesn't require these items from the
 * venue.
 */
const unlessWaived = (waived: keyof Application, rules: FormRule[]) =>
  rules.map((rule) => ({
    ...rule,
    test: (_: unknown, form: Application) => Boolean(form[waived]) || !firstFailure(form, [rule]),
  }));

/** Weekdays and hours use `required` because it accepts 0, which stands for Sunday and midnight. */
const priceRules: Rule<PriceRow>[] = [
  { field: 'week_from', test: 'required', message: '请选择片场价格星期' },
  { field: 'week_to', test: 'required', message: '请选择片场价格星期' },
  { field: 'hour_from', test: 'required', message: '请选择片场价格时间' },
  { field: 'hour_to', test: 'required', message: '请选择片场价格时间' },
  { field: 'ground_from', test: Boolean, message: '请填写片场价格场地' },
  { field: 'ground_to', test: Boolean, message: '请填写片场价格场地' },
  { field: 'price', test: Boolean, message: '请填写片场价格价格' },
];
const priceFault = (rows: PriceRow[]) =>
  rows.map((row) => firstFailure(row, priceRules)?.message).find(Boolean);

/** Rules for each part of the form, in the order in which a submission checks them. */
const rules = {
  stadium_name: [notEmpty('stadium_name', '请填写场馆名称')],
  stadium_phone: [
    notEmpty('stadium_phone', '请填写订场电话'),
    ruleFor('telOrMobile')('stadium_phone', '订场电话格式错误'),
    ruleFor((phone) => !phone || isTelOrMobile(phone))('complaint_mobile', '投诉电话格式错误'),
    ruleFor('required')('other_order_ways_arr', '请填写其他订场方式'),
  ],
  ground_count: [positive('ground_count', '请填写片场总数')],
  ground_height: [
    ruleFor((size) => Number(size) > 0)('stadium_size', '请填写场馆面积'),
    ruleFor((heights) => heights.every((height: unknown) => Number(height) > 0))(
      'ground_height_arr',
      '请填写场馆高度',
    ),
    ruleFor(([low, high]) => Number(low) <= Number(high))('ground_height_arr', '请确认场馆高度填写无误'),
  ],
  area: [
    notEmpty('province_id', '请选择省市区'),
    notEmpty('city_id', '请选择省市区'),
    notEmpty('county_id', '请选择省市区'),
    notEmpty('stadium_addr', '请填写场馆地址'),
  ],
  tag: [ruleFor('required')('tag_ids', '请选择场馆配置')],
  priceList: [
    ruleFor('required')('priceList', '至少填写一笔片场价格信息'),
    {
      field: 'priceList',
      test: (rows) => !priceFault(rows),
      message: ({ priceList }) => priceFault(priceList) ?? '',
    },
  ],
  business_units: [notEmpty('business_units', '请填经营单位')],
  principal: [
    notEmpty('principal_name', '请填写负责人姓名'),
    notEmpty('principal_phone', '请填写负责人电话'),
    mobile('principal_phone', '负责人手机号格式错误'),
    notEmpty('principal_role_desc', '请填写负责人身份'),
  ],
  bank: [
    notEmpty('bank_card_username', '请填写账户户名'),
    notEmpty('bank_card_no', '请填写银行卡号'),
    notEmpty('bank_name', '请填写开户行'),
  ],
  emergency: [
    notEmpty('emergency_name', '请填写姓名'),
    notEmpty('emergency_mobile', '请填写手机号'),
    mobile('emergency_mobile', '紧急联系人手机号格式错误'),
    ruleFor((phone) => filter(phone) !== filter(rootStore.user.info.mobile))(
      'emergency_mobile',
      '紧急联系人手机号不能与当前账号一致',
    ),
    notEmpty('emergency_relation', '请选择关系'),
  ],
  idcard: unlessWaived('ignore_idcard', [
    first('identity_card_pic_arr', '请上传身份证正面照'),
    second('identity_card_pic_arr', '请上传身份证反面照'),
    notEmpty('principal_identity_card_person_pic', '请上传手持身份证照'),
  ]),
  business_fee: [
    positive('monthly_avg_earning', '请填写场地月平均收入'),
    positive('month_earning_top', '请填写最高月收入'),
    positive('earning_top_month', '请选择最高月收入月份'),
    notNegative('month_earning_under', '请填写最低月收入'),
    notNegative('earning_under_month', '请填写最低月收入月份'),
    notNegative('retail_food_earning', '请填写食品零售收入'),
    notNegative('rent_cost', '请填写场地租金'),
    notNegative('members_payment', '请填写人力成本'),
    notNegative('members_count', '请选择员工人数'),
    notNegative('utilities', '请选择水电费'),
    ruleFor((type, { has_train }) => !Number(has_train) || Number(type) > 0)(
      'train_cooperate_type',
      '请选择培训合作方式',
    ),
  ],
  license: unlessWaived('ignore_business', [
    first('business_license_arr', '请上传营业执照'),
    second('business_license_arr', '请上传法人手持营业执照'),
  ]),
  stadiumMediaList: unlessWaived('ignore_stadium', [
    ruleFor('required')('stadiumMediaList', '请选择场馆图片'),
  ]),
  publicity_material_count: [positive('publicity_material_count', '请选择醒目位置粘贴片数')],
  receiver: [
    notEmpty('publicity_material_receiver', '请填写收件人'),
    notEmpty('publicity_material_addr', '请填写收件地址'),
    notEmpty('publicity_material_receiver_phone', '请填写收件人电话'),
    mobile('publicity_material_receiver_phone', '收件人电话格式错误'),
  ],
} satisfies Record<string, FormRule[]>;

/** Rules that are checked only by the pages with these fields, not when the application is submitted. */
const pageRules = {
  manager_name: [notEmpty('manager_name', '请填写馆长姓名')],
  manager_mobile: [notEmpty('manager_mobile', '请填写馆长电话')],
} satisfies Record<string, FormRule[]>;

export type Group = keyof typeof rules | keyof typeof pageRules;

export const APPLY_SUBMIT_GROUPS = Object.keys(rules) as Group[];

/** Returns the message for the first missing or invalid field in `groups`. */
export const faultOf = (form: Application, groups: readonly Group[]): string | undefined =>
  firstFailure(
    form,
    groups.flatMap((group): FormRule[] => ({ ...rules, ...pageRules })[group]),
  )?.message;
