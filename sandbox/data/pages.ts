/**
 * Holds the wording of the agreement and help pages as plain arrays, with no markup. Each text is
 * a list of sections, and each section is a tuple whose first string is the heading and whose
 * remaining strings are its paragraphs. `pages` pairs a title with one of these texts, so many
 * paths share the same array and an edit to one text shows on all of its pages. Some entries take
 * only a range of sections with `slice`, which counts by position, so the order of sections
 * matters.
 */
type Text = [heading: string, ...paragraphs: string[]][];

/**
 * Six pages show this text whole, and two show parts of it. `slice(0, 3)` gives the introduction
 * the sections from 服务内容 to 订场与收款, and `slice(3, 5)` gives the disclaimer 场馆的义务 and 服务中断. A
 * section inserted before these would shift both excerpts.
 */
const service: Text = [
  [
    '服务内容',
    '平台向羽毛球场馆提供订场管理、会员管理、收款结算和智能设备接入等服务。',
    '服务的具体范围以您在应用中开通的功能为准，平台会提前公告功能的重大调整。',
  ],
  [
    '账号',
    '您使用本人手机号注册和登录，并保证所填场馆资料真实、完整。',
    '子账号由馆长创建和授权，子账号的操作视为场馆的操作。请妥善保管验证码和密码。',
  ],
  [
    '订场与收款',
    '球友在线支付的订场款、会员卡款由持牌支付机构收取，并按约定周期结算到您认证的账户。',
    '因场馆原因取消订场的，场馆应当全额退款；因天气、停电等不可抗力取消的，双方协商改期或退款。',
  ],
  [
    '场馆的义务',
    '场馆应当按照公示的营业时间、价格和片场数量提供服务，不得对线上球友区别对待。',
    '场馆应当保证场地、灯光和消防设施安全，并为在馆活动投保必要的公众责任险。',
  ],
  [
    '服务中断',
    '平台进行计划内维护时，会至少提前二十四小时通知，并尽量安排在凌晨。',
    '因网络运营商、支付机构等第三方原因造成中断的，平台会及时通报进展并协助您处理订单。',
  ],
  [
    '终止',
    '您可以随时申请停止使用服务。停止前应当处理完未完成的订场和未消费的会员卡余额。',
    '严重违反本协议的，平台有权暂停服务，并在三个工作日内说明理由。',
  ],
  [
    '其他',
    '协议变更时，平台会在应用内提示，您继续使用即表示接受变更后的内容。',
    '因本协议产生的争议，双方先行协商；协商不成的，由平台所在地人民法院管辖。',
  ],
];

/**
 * Shown whole on five pages, including the one on face recognition, so its wording has to suit all
 * of their titles.
 */
const privacy: Text = [
  [
    '我们收集的信息',
    '注册和登录时，我们收集您的手机号；入驻时，我们收集场馆名称、地址、营业执照和经营者身份信息。',
    '为了保障账号安全，我们收集设备型号、系统版本和网络信息。',
  ],
  [
    '设备权限',
    '相机和相册用于上传场馆照片和资质；麦克风用于视频签约；位置用于确认场馆地址；通讯录仅在您主动导入球友时读取。',
    '您可以随时在系统设置中关闭权限，关闭后不影响其他功能。',
  ],
  ['信息的使用', '我们将信息用于处理订单、结算款项、发送服务通知和改进产品，不会用于与服务无关的目的。'],
  ['信息的共享', '结算时，我们向支付机构提供必要的账户信息；除此之外，未经您同意，不向第三方提供个人信息。'],
  ['保存期限', '我们在提供服务所必需的期限内保存信息。交易记录依法保存不少于三年，期满后删除或匿名化处理。'],
  ['您的权利', '您可以查询、更正、导出和删除个人信息，也可以注销账号。我们在十五个工作日内答复您的请求。'],
  ['联系我们', '对本政策有疑问，请拨打客服专线，或在“意见反馈”中提交工单。'],
];

/**
 * The refund page takes `slice(2, 3)`, which is the section 退款 alone. Keep that section third, or
 * the page will show another one under its title.
 */
const recharge: Text = [
  [
    '充值',
    '余额用于支付平台服务费、短信费和设备维护费，充值金额为整数元。',
    '充值成功后余额立即到账；超过三十分钟未到账的，请联系客服并提供支付凭证。',
  ],
  [
    '使用',
    '余额不计利息，不能转让，也不能用于订场。',
    '每笔扣款都能在“账户明细”中查询。对扣款有异议的，请在三十天内提出。',
  ],
  [
    '退款',
    '购买的服务权益生效后，对应金额不予退还。',
    '账号注销时，未使用的余额在扣除应付费用后，按原支付方式退回。',
  ],
  ['发票', '您可以在充值后一百八十天内申请电子发票，发票内容为信息技术服务费。'],
];

/**
 * Two pages depend on the order here: `slice(3, 4)` must stay 押金 for the deposit page, and
 * `slice(0, 3)` gives `campaign` the three sections before it. New sections can go after 押金
 * without changing either.
 */
const cooperation: Text = [
  [
    '合作方式',
    '平台为场馆提供智能闸机、灯控、摄像头和值守机器人，场馆提供场地、电源和网络。',
    '设备所有权归平台，场馆在合作期内享有使用权并负责日常看护。',
  ],
  [
    '安装与验收',
    '双方确认安装时间后，平台在七个工作日内完成施工，施工期间尽量避开营业高峰。',
    '安装完成后，双方现场逐项验收，并以视频记录验收过程。',
  ],
  [
    '收益分配',
    '无人值守时段的订场收入，按照双方在应用中确认的比例结算。',
    '结算明细每日更新，场馆可以随时查看和导出。',
  ],
  [
    '押金',
    '设备押金在合作终止、设备完好归还后的十个工作日内无息退还。',
    '人为损坏的，按照设备折旧后的价值从押金中扣除。',
  ],
  ['维护', '设备出现故障时，平台远程处理；远程无法解决的，四十八小时内派人到场。'],
  ['期限', '合作期为三年。任何一方不再续约的，应当提前三十天书面通知对方。'],
];

/**
 * Shared by both pages of management rules and by the authorization for off-peak promotions.
 */
const rules: Text = [
  [
    '营业',
    '场馆应当在每日营业前检查灯光、地胶和球网，发现问题及时报修并关闭对应片场。',
    '临时停业应当至少提前一天在应用中设置，并通知已订场的球友。',
  ],
  ['服务', '工作人员应当核对球友的订场时间和片场，为到场球友及时开灯。', '球友投诉应当在二十四小时内回复。'],
  ['处罚', '无故取消已付款订单的，每次扣除信用分五分；当月累计三次的，暂停线上展示七天。'],
];

/**
 * Kept general because three different guides show it: joining the platform, importing members and
 * requesting invoices.
 */
const steps: Text = [
  ['准备', '请先登录馆长账号，并确认当前场馆。'],
  [
    '操作',
    '在“管理功能”中打开对应的入口，按照页面提示填写内容。',
    '上传表格前，请下载最新模板；手机号、金额和有效期不能为空。',
  ],
  ['完成', '提交后一般在一个工作日内处理完成，结果会以消息通知您。'],
];

/**
 * Only `report_intro` uses this text.
 */
const report: Text = [
  ['今日收入', '首页按微信支付、会员卡和手动添加分别列出当天收到的订单金额。'],
  ['经营管理', '点开每一项都能看到它背后的订单。'],
];

/**
 * Only `ai_broadcast` uses this text.
 */
const broadcast: Text = [
  ['场馆播报', '机器人在开场前五分钟播报片场和球友姓名，在结束前十分钟提醒离场。'],
  ['音量', '营业高峰音量为八成，二十二点后自动降为三成。'],
];

/** The pages of the platform's website by their path below "agreements/", or by their name alone. */
export const pages: Record<string, [title: string, text: Text]> = {
  stadium_service: ['Kovan平台服务协议', service],
  kovan_user_agreement: ['Kovan运动App用户协议', service],
  stadium_residence_agreement: ['『Kovan场馆』智能营业云服务平台入驻协议', service],
  stadium_service_agreement: ['平台服务协议', service],
  stadium_ai_service_apply: ['『Kovan场馆』智能营业云服务平台入驻协议', service],
  stadium_privacy_policy: ['隐私政策', privacy],
  stadium_privacy_agreement: ['用户信息保护协议', privacy],
  kovan_privacy_agreement: ['用户隐私政策', privacy],
  stadium_face_recognition_agreement: ['人脸分析认证服务协议', privacy],
  kovan_disclaimer: ['平台免责条款', service.slice(3, 5)],
  kovan_rechage_agreement: ['会员充值协议', recharge],
  kovan_platform_recharge_agreement: ['平台账户充值协议', recharge],
  stadium_kovan_balance_recharge: ['Kovan余额充值协议', recharge],
  stadium_money_management_agreement: ['消费者会员卡权益管理协议', recharge],
  kovan_unsubscribe_description: ['退订说明', recharge.slice(2, 3)],
  stadium_investment_agreement: ['Kovan运动《智能场馆投资协议》', cooperation],
  stadium_ai_cooperation_agreement: ['智能场馆合作协议', cooperation],
  chengnuoshu: ['智能场馆升级与运营约定书', cooperation],
  'yun-ying-shi-li': ['AI场馆值守机器人工程与运营示例', cooperation],
  stadium_deposit: ['可退押金协议', cooperation.slice(3, 4)],
  stadium_ai: ['购买协议', cooperation],
  stadium_low_peak_promotion_authorization: ['“低峰促销”功能营销授权', rules],
  stadium_manage_rules: ['管理规则', rules],
  stadium_ai_manage_rule: ['管理规则', rules],
  stadium_platform_introduction: ['平台介绍', service.slice(0, 3)],
  stadium_entry_process: ['入驻流程', steps],
  filing: ['备案查询', [['说明', '测试服务器没有备案信息。']]],
  vip_import_intro: ['操作示例', steps],
  invoice_help: ['开具电子发票流程', steps],
  '2.5UserAgreement': ['“Kovan场馆App”用户协议', service],
  '2.2PrivacyAgreement': ['隐私政策', privacy],
  report_intro: ['经营报表使用说明', report],
  ai_broadcast: ['AI广播', broadcast],
  campaign: ['值守机器人', cooperation.slice(0, 3)],
};
