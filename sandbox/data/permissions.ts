/**
 * Builds the two-level permission tree and a flat list of its leaves. `withIds` numbers the
 * entries of a key-to-name object upwards from `first`, in the order in which they are written:
 * with 11, the fourth key, `stadium-settlement`, gets 14. Inserting a key in the middle therefore
 * renumbers those after it. The first group now ends at 26, and must not reach 51, where the
 * second starts.
 */
const withIds = (first: number, names: Record<string, string>) =>
  Object.entries(names).map(([key, permission_name], index) => ({ id: first + index, key, permission_name }));

/** The permissions that staff can have. Each `key` opens the screens that require it. */
export const permissionGroups = [
  {
    id: 1,
    permission_name: '场馆',
    children: withIds(11, {
      'stadium-addbill': '添加订场',
      'stadium-bill-manage': '订单管理',
      'stadium-block-booking': '包场管理',
      'stadium-settlement': '结算',
      'stadium-financial-manage': '财务管理',
      'stadium-info': '场馆管理',
      'stadium-qualification': '经营资质',
      'stadium-promotion': '会员与营销',
      'stadium-course': '培训管理',
      'stadium-club': '俱乐部',
      'stadium-friendship': '球友集合',
      'stadium-red-packet': '发红包',
      'stadium-workform': '反馈',
      'stadium-agreement': '协议与规定',
      'stadium-role-manage': '账号管理',
      'wire-bind': '绑线管理',
    }),
  },
  {
    id: 2,
    permission_name: 'AI馆',
    children: withIds(51, {
      'stadium-ai-door': '门禁',
      'stadium-monitor': '监控',
      'stadium-ai-lighting': '片场灯光',
      'stadium-ai-streetlight': '路灯',
      'stadium-ai-broadcast': '广播',
      'stadium-ai-robot': 'AI片场服务',
      'stadium-auth-user': '入馆授权',
      'stadium-power-failure': '停电报备',
      'stadium-equip-logs': '操作日志',
    }),
  },
];

/**
 * Leaves out the groups themselves, and holds the same objects as the tree, not copies.
 */
export const permissions = permissionGroups.flatMap(({ children }) => children);
