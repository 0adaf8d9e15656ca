import type { AskOptions } from 'kovan-state/AlertBase';
import type { Next, ReadyDialogs } from './types';

type Switch = boolean | number;

const remoteSwitchTitle = (on: Switch, what: string): string =>
  `你确定要远程${on ? '开启' : '关闭'}${what}么？`;

const askOptions = (title: string, callback?: Next): AskOptions => ({ title, callback });

/** Dialogs about the venue, its staff and the equipment of an AI venue. */
export const venueDialogs = {
  tapRemoveStaffOrVip: (next?: Next) => ({ ...askOptions('确认删除？', next), danger: true }),
  tapConfirmJoinApplyNextStep: (next?: Next) => ({
    title: '确认所填写的信息都是正确\n的，避免在合作中因为信息错\n误给您造成的损失。',
    cancelText: '在检查下',
    confirmText: '确认无误',
    callback: next,
  }),
  tapPromoConfirm: (next?: Next) => ({
    contentText: '关闭后，Kiko就不能帮您在低峰进行促销，确认关闭么？',
    confirmText: '关闭',
    callback: next,
  }),
  tapAIDoorConfirm: (open: Switch = false, keepOpen: Switch = false, next?: Next) => ({
    title: open && keepOpen ? '你确定要远程常开AI智能门么？' : remoteSwitchTitle(open, 'AI智能门'),
    backWithCancel: false,
    callback: next,
  }),
  tapAIOpenCloseGroundConfirm: (name = '', open: Switch = false, next?: Next) => ({
    title: remoteSwitchTitle(open, `${name}开场`),
    contentText: open ? '' : '闭场后片场灯将在50秒后自动关闭',
    callback: next,
  }),
  tapAIGroundLightConfirm: (name = '', open: Switch = false, next?: Next) =>
    askOptions(remoteSwitchTitle(open, `${name}场地照明灯`), next),
  tapAIRoadLightConfirm: (name = '', open: Switch = false, next?: Next) =>
    askOptions(remoteSwitchTitle(open, `${name}路灯`), next),
  tapPermission: ({ callback }: { callback?: Next } = {}) => ({
    title: '“Kovan运动”想访问您的麦克风',
    contentText: '方便您对讲广播',
    contentColor: 'label',
    contentSize: 28,
    cancelText: '不允许',
    confirmText: '好',
    callback,
  }),
} satisfies ReadyDialogs;
