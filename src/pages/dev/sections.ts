import type { ComponentType } from 'react';
import { onLightAndDark } from './onLightAndDark';
import { Actions } from './sections/Actions';
import { Agreements } from './sections/Agreements';
import { Booking } from './sections/Booking';
import { Buttons } from './sections/Buttons';
import { Charts } from './sections/Charts';
import { Chats } from './sections/Chats';
import { Controls } from './sections/Controls';
import { Covers } from './sections/Covers';
import { Dialogs } from './sections/Dialogs';
import { Drawings } from './sections/Drawings';
import { IconPictures } from './sections/IconPictures';
import { Inputs } from './sections/Inputs';
import { Layout } from './sections/Layout';
import { LongRows } from './sections/LongRows';
import { Menus } from './sections/Menus';
import { PagedRows } from './sections/PagedRows';
import { Pictures } from './sections/Pictures';
import { PlayersChat } from './sections/PlayersChat';
import { Rows } from './sections/Rows';
import { Shells } from './sections/Shells';
import { States } from './sections/States';
import { Steps } from './sections/Steps';
import { Tabs } from './sections/Tabs';
import { Texts } from './sections/Texts';
import { Tips } from './sections/Tips';
import { Toggles } from './sections/Toggles';
import { Tours } from './sections/Tours';
import { Uploads } from './sections/Uploads';
import { Venue } from './sections/Venue';
import { WeekDays } from './sections/WeekDays';
import { Wheels } from './sections/Wheels';

/** The sections of the development page, in display order. */
export const sections: Record<string, ComponentType> = {
  布局: Layout,
  文字: Texts,
  操作: onLightAndDark(Actions),
  控件: onLightAndDark(Controls),
  状态: onLightAndDark(States),
  按钮: Buttons,
  开关: Toggles,
  图片: Pictures,
  上传图片: Uploads,
  图标: IconPictures,
  插画与会员卡: Drawings,
  封面: Covers,
  下拉菜单: Menus,
  弹窗: Dialogs,
  弹窗外框: Shells,
  协议: Agreements,
  分享与步骤: Steps,
  列表行: Rows,
  输入: Inputs,
  分页列表: PagedRows,
  长列表: LongRows,
  图表: Charts,
  标签页: Tabs,
  空状态: Tips,
  滚轮: Wheels,
  星期: WeekDays,
  订场: Booking,
  场馆: Venue,
  引导: Tours,
  聊天: Chats,
  球友的聊天: PlayersChat,
};
