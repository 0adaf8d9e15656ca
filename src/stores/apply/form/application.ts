type InputValue = string | number;

/** Fields with amounts of money: in yuan in the form, in fen on the servers. */
export const yuanFields = [
  'monthly_avg_earning',
  'month_earning_top',
  'month_earning_under',
  'retail_food_earning',
  'rent_cost',
  'members_payment',
  'utilities',
] as const;

type YuanField = (typeof yuanFields)[number];

/** An empty price row: a price in yuan for a range of weekdays, hours and courts. */
export const blankPrice = () => ({
  week_from: '' as InputValue,
  week_to: '' as InputValue,
  hour_from: '' as InputValue,
  hour_to: '' as InputValue,
  ground_from: '' as InputValue,
  ground_to: '' as InputValue,
  price: '' as InputValue,
});

export type PriceRow = ReturnType<typeof blankPrice>;

/** An empty application of a venue that wants to join the platform. Pictures are storage paths. */
export const blankApplication = () => ({
  /** Above 0 once the application is saved on the servers. */
  id: 0,
  /** 0 not submitted, 1 under review, 2 approved, 3 rejected */
  apply_status: 0,
  apply_type: 0,

  stadium_name: '',
  stadium_phone: '',
  complaint_mobile: '',
  other_order_ways: '',
  other_order_ways_arr: [] as string[],
  province_id: 0,
  province_name: '',
  city_id: 0,
  city_name: '',
  county_id: 0,
  county_name: '',
  stadium_addr: '',
  longitude: '' as InputValue,
  latitude: '' as InputValue,
  stadium_floor: '',
  stadium_size: '' as InputValue,
  /** The venue's lowest and highest ceiling height, joined by a comma. */
  ground_height: '',
  ground_height_arr: ['', ''] as InputValue[],
  ground_height_low: '' as InputValue,
  ground_height_high: '' as InputValue,
  ground_count: 0,
  priceList: [blankPrice()],
  price_desc: '',
  tag_ids: [] as number[],
  tags: '',
  stadiumMediaList: [] as string[],
  stadium_pic: '',
  property_right: '',
  /** Whether the venue's premises are its own (1) or rented (0). */
  stadium_type: '' as InputValue,
  rent_date_start: '',
  rent_date_end: '',
  lease_type: '',
  end_of_lease: '',

  business_units: '',
  legal_representative: '',
  legal_phone: '',
  business_legal_person: '',
  business_register_no: '',
  business_place: '',
  business_expire_at: '',
  business_principal_phone: '',
  /**
   * Storage paths of two pictures, joined by a comma: the licence, and the legal representative holding it.
   */
  business_license: '',
  business_license_arr: ['', ''],
  business_license_pic: '',
  business_license_person_pic: '',

  manager_name: '',
  manager_mobile: '',
  /** 1 owner, 2 shareholder, 3 manager */
  manager_type: 0,
  principal_name: '',
  principal_phone: '',
  principal_role_desc: '',
  emergency_name: '',
  emergency_mobile: '',
  /** 1-based index into `relations` of the `stadiumManager` store. */
  emergency_relation: 0,

  identity_card_name: '',
  identity_card_no: '',
  identity_card_mobile: '',
  identity_card_post: '',
  principal_identity_card: '',
  principal_identity_card_time_validity: '',
  identity_card_pic: '',
  identity_card_pic_arr: ['', ''],
  /** The side of the identity card with the emblem. */
  principal_identity_card_pic_positive: '',
  /** The side of the identity card with the portrait. */
  principal_identity_card_pic_contrary: '',
  principal_identity_card_person_pic: '',
  bank_card_username: '',
  bank_card_no: '',
  bank_id: '' as InputValue,
  bank_name: '',

  ...(Object.fromEntries(yuanFields.map((name) => [name, ''])) as Record<YuanField, InputValue>),
  earning_top_month: 0,
  earning_under_month: 0,
  members_count: 0,
  has_train: 1,
  /**
   * How the venue offers training: 1 by renting out courts for it, 2 by sharing the income, 3 by running it
   * itself
   */
  train_cooperate_type: '' as InputValue,

  publicity_material_count: 0,
  publicity_material_addr: '',
  publicity_material_receiver: '',
  publicity_material_receiver_phone: '',

  sign_id: 0,
  sign_status: 0,
  sign_video: '',
  /** How the venue joins the platform: 1 without an investment by the platform, 2 with one, as an AI venue */
  cooperate_sign_ways: '' as InputValue,

  /** The `ignore_…` fields mark items that the platform doesn't require from this venue. */
  ignore_video: false as boolean | number,
  ignore_idcard: false as boolean | number,
  ignore_business: false as boolean | number,
  ignore_stadium: false as boolean | number,
});

/**
 * A venue's application to join the platform. Fields that aren't declared here are preserved and sent back.
 */
export interface Application extends ReturnType<typeof blankApplication> {
  /** "YYYY-MM-DD HH:mm:ss" */
  created_time?: string;
}

/** Pictures and heights that are stored both as a pair and one by one. */
export const pairedFields = {
  ground_height_arr: ['ground_height_low', 'ground_height_high'],
  identity_card_pic_arr: ['principal_identity_card_pic_positive', 'principal_identity_card_pic_contrary'],
  business_license_arr: ['business_license_pic', 'business_license_person_pic'],
} as const;
