export const tabs = [
  { name: 'Home', label: '首页' },
  { name: 'HomeAI', label: 'Zuvek机器人' },
  { name: 'StadiumManager', label: '经营管理' },
] as const;
