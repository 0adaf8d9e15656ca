/**
 * Describes posters as data, with each scene a string of SVG markup. The constants and functions
 * below return fragments that the scenes join, and they must stand before `posters`, whose
 * templates are evaluated as the module loads. Fragments later in a string are painted over
 * earlier ones. The drawings are referenced by id through `<use>`, so they appear only where the
 * document that shows the scene also defines those ids.
 */
const [yellow, dark, green, cream, blue] = ['#FFBC00', '#1E1E1E', '#0F4A3A', '#FFF3CC', '#20384F'];

/**
 * Wider than the scene on purpose: it runs from -75 to 675 across a width of 600, and down to 786,
 * below the bottom edge at 680.
 */
const court = '<use href="#hall" x="-75" y="286" width="750" height="500"/>';
/**
 * `x` is in scene units and isn't doubled, because SVG applies the rightmost transform first: the
 * drawing is scaled, then moved.
 */
const robot = (x: number) => `<use href="#robot-waving" transform="translate(${x} 316) scale(2)"/>`;
/**
 * Takes a whole transform list. With `translate` written first, as in `translate(500 560)
 * rotate(-30) scale(2)`, the drawing's origin lands exactly at 500, 560.
 */
const shuttle = (at: string) => `<use href="#shuttle" transform="${at}"/>`;
/**
 * The pattern ends flush with the card's right edge, as 150 + 290 = 440. `pattern` is an id
 * without the `#`. Rotation in `at` turns the card around its top left corner, not its centre.
 */
const card = (ground: string, pattern: string, name: string, at: string) => `<g transform="${at}">
  <rect width="440" height="250" rx="24" fill="${ground}"/><use href="#${pattern}" x="150" width="290" height="239"/>
  <text x="36" y="72" font-size="36" font-weight="700" fill="#FFDD94">${name}</text>
</g>`;

/**
 * Posters designed by the platform: their tab (`category_id`), their texts, and a scene of 600 × 680 made
 * from the app's drawings. Tab 0 is for AI venues, tab 5 for training institutions.
 */
export const posters = [
  {
    id: 31,
    category_id: 2,
    title: ['三缺一', '就等你来'],
    lead: '一个人来，也能凑成一局',
    ground: yellow,
    ink: dark,
    scene: '<use href="#recruit" x="70" y="276" width="480" height="391"/>',
  },
  {
    id: 32,
    category_id: 2,
    title: ['下班', '打球去'],
    lead: '工作日晚场，每晚都有球局',
    ground: '#2C2C2C',
    ink: '#FFFFFF',
    scene: `${court}${shuttle('translate(452 152) rotate(-130) scale(2)')}`,
  },
  {
    id: 33,
    category_id: 2,
    title: ['新手', '也欢迎'],
    lead: '球拍可借，球友带你开打',
    ground: cream,
    ink: dark,
    scene: `<circle cx="330" cy="520" r="190" fill="#14794A"/>${robot(210)}${shuttle('translate(120 420) rotate(50) scale(1.8)')}`,
  },
  {
    id: 41,
    category_id: 3,
    title: ['办会员卡', '订场更划算'],
    lead: '储值、折扣、年卡，总有一张适合你',
    ground: cream,
    ink: dark,
    scene: `${card('#7A2418', 'stripes', '折扣卡', 'translate(140 312) rotate(5)')}${card('#3A322A', 'coins', '储值卡', 'translate(50 444) rotate(-5)')}`,
  },
  {
    id: 42,
    category_id: 3,
    title: ['一张年卡', '打满全年'],
    lead: '现在办卡，今天就能用',
    ground: green,
    ink: '#FFDD94',
    scene: `${card('#14794A', 'court-lines', '年卡', 'translate(80 350) rotate(-6)')}${shuttle('translate(500 560) rotate(-30) scale(2)')}`,
  },
  {
    id: 21,
    category_id: 1,
    title: ['加入俱乐部', '每周有约'],
    lead: '固定场地，固定球友',
    ground: blue,
    ink: '#FFFFFF',
    scene: '<use href="#recruit" x="70" y="276" width="480" height="391"/>',
  },
  {
    id: 51,
    category_id: 4,
    title: ['专业场地', '明亮不晃眼'],
    lead: '进口地胶，侧向照明',
    ground: '#2C2C2C',
    ink: '#FFFFFF',
    scene: court,
  },
  {
    id: 52,
    category_id: 4,
    title: ['家门口的', '好球馆'],
    lead: '停车方便，淋浴干净',
    ground: '#E3F0FC',
    ink: dark,
    scene: '<use href="#facade" x="80" y="270" width="440" height="440"/>',
  },
  {
    id: 61,
    category_id: 0,
    title: ['24小时', '随时开打'],
    lead: '凌晨也有灯，自助入馆',
    ground: dark,
    ink: yellow,
    scene: `<circle cx="300" cy="520" r="190" fill="#46391A"/>${robot(180)}`,
  },
  {
    id: 62,
    category_id: 0,
    title: ['刷脸入馆', '到点亮灯'],
    lead: '不排队，不等人',
    ground: green,
    ink: '#FFFFFF',
    scene: `<use href="#robot" x="160" y="330" width="280" height="280"/>
      <path d="M130 400v-80h80M390 320h80v80M470 560v80h-80M210 640h-80v-80" fill="none" stroke="${yellow}" stroke-width="12"/>`,
  },
  {
    id: 71,
    category_id: 5,
    title: ['欢迎入驻', '培训机构'],
    lead: '场地、学员、课程，一个平台管理',
    ground: green,
    ink: '#FFFFFF',
    scene: `<circle cx="330" cy="520" r="190" fill="#14794A"/>${robot(210)}${shuttle('translate(120 420) rotate(50) scale(1.8)')}`,
  },
  {
    id: 72,
    category_id: 5,
    title: ['授权证书', '合作教学'],
    lead: '本馆授权在此开班授课',
    ground: cream,
    ink: dark,
    scene: court,
  },
];
