import type { GlyphName } from 'kovan-icon/Icons';
import type { ImageSourcePropType } from 'react-native';
import type { SlidesPage } from '@/components/dialog/SlidesDialog';
import { businessPages, courtPages, guardPages } from './details';

interface Service {
  title: string;
  picture: ImageSourcePropType;
  headline: string;
  text: string;
  /** The service's skills, each with its icon. */
  skills: [icon: GlyphName, name: string][];
  /** How a venue gets the service. */
  notes: [string, string];
  /** Event that opens the dialog with details. */
  event: string;
  /** Pages of the dialog with details. Omitted if the app already has a dialog for `event`. */
  pages?: SlidesPage[];
}

const hardware: Service['notes'] = ['入驻成功 由平台免费提供', '该服务需配套的场馆智能硬件'];

/** The four services of the platform, one slide each. */
export const services: Service[] = [
  {
    title: '经营管理云系统',
    picture: require('@/assets/introduction/business.webp'),
    headline: '提升场馆运营能力',
    text: '在线订场、在线营销、运营管理都在云上完成，\n包含以下模块：',
    skills: [
      ['calendar', '订场管理'],
      ['vip_card', '会员管理'],
      ['school', '培训管理'],
      ['chart_line', '财务管理'],
    ],
    notes: ['入驻成功', '即可开始使用经营管理云系统'],
    event: 'business_manage_intro_modal',
    pages: businessPages,
  },
  {
    title: 'AI球友营销机器人',
    picture: require('@/assets/introduction/marketing.webp'),
    headline: '把闲置时段销售出去',
    text: 'Tessaro营销决策机器人为球友和订场实时生成\n营销策略，并自动执行。它的技能：',
    skills: [
      ['heart', '客情促进'],
      ['clock', '高低平峰'],
      ['add_', '空场加时'],
      ['team', '俱乐部智能组局'],
    ],
    notes: ['入驻成功', '即可开始AI球友营销与接单'],
    event: 'ai_player_manage_intro_modal',
  },
  {
    title: 'AI场馆值守机器人',
    picture: require('@/assets/introduction/guard.webp'),
    headline: '省去人力成本 | 增加营业时间',
    text: 'Wardex场馆值守机器人让场馆24小时\n无人值守也能营业。它的技能：',
    skills: [
      ['photo_focus', '刷脸入馆'],
      ['lamp', '智能开场'],
      ['eye', '行为识别'],
      ['robot', '智慧服务'],
      ['cctv', '远程管理'],
      ['video', '实时直播'],
    ],
    notes: hardware,
    event: 'ai_stadium_manage_intro_modal',
    pages: guardPages,
  },
  {
    title: 'AI片场服务机器人',
    picture: require('@/assets/introduction/court.webp'),
    headline: '增加增值服务收入',
    text: 'Quillon片场服务机器人为球友提供\n智能增值服务，按人次收费。它的技能：',
    skills: [
      ['flag', '智能裁判'],
      ['trophy', '智能计分'],
      ['camera', '精彩抓拍'],
      ['chart_pie', '球技分析'],
    ],
    notes: hardware,
    event: 'ai_stadium_ground_service_robot_intro_modal',
    pages: courtPages,
  },
];
