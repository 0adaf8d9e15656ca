import type { PacketModel } from 'kovan-red-package/PacketModel';
import { page } from '@/components/screen/page';
import { withListButton } from '@/pages/orders/turnover/withListButton';
import type { RedPacketRoom } from './PacketForm';
import type { SelectRedPacketReceiveUserParams } from './SelectRedPacketReceiveUserPage';

/** Routes for the red packets that managers send to the chats of orders and clubs. */
export const redPacketRoutes = {
  CreateRedPacketPage: page<RedPacketRoom>(() => import('./CreateRedPacketPage'), '发红包', {
    key: 'stadium-red-packet',
    step: true,
    header: withListButton('RecordRedPacketPage'),
  }),
  SelectRedPacketReceiveUserPage: page<SelectRedPacketReceiveUserParams>(
    () => import('./SelectRedPacketReceiveUserPage'),
    '选择指定人',
    {
      step: true,
    },
  ),
  RecordRedPacketPage: page(() => import('./RecordRedPacketPage'), '发出的红包'),
  MyRedPacketPage: page<{ packetModel?: PacketModel }>(() => import('./MyRedPacketPage'), '我的红包', {
    unkept: 'packetModel',
  }),
  WhatIsRedPacketPage: page(() => import('./WhatIsRedPacketPage'), '什么是馆长红包'),
  // No screen of the app opens this page, but a link can.
  RedPacketIndexPage: page(() => import('./RedPacketIndexPage'), '红包'),
};
