import type { GlyphName } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import type { PlainRoute } from 'kovan-state/routes';
import { toastInfo } from 'kovan-state/toast';
import { urlConstants } from 'kovan-util/urls';
import { type Entry, enter } from '@/components/entry';
import { pathOf } from './entries';

type Switch = keyof typeof rootStore.ai.ai_equipment_control;

export interface GuardTile {
  label: string;
  icon: GlyphName;
  entry: Entry;
  /** Asked before anything else; a screen has its own. */
  right?: string;
  /** The venue hasn't been given it, or that isn't known yet. */
  disabled: boolean;
}

type Line = [label: string, icon: GlyphName, by: Switch | null, entry: Entry, right?: string];

const guardPath = (label: string) => pathOf('Wardex服务', label);

const station = (label: string, icon: GlyphName, by: Switch | null, to: PlainRoute): Line => [
  label,
  icon,
  by,
  { path: guardPath(label), to },
];

const duty = (label: string, icon: GlyphName, by: Switch, roleId: string, jobType: string): Line => [
  label,
  icon,
  by,
  { to: 'ManageRecordList', params: { roleId, jobType, title: `${label}工作记录` } },
];

const rules: Entry = {
  notOnDemo: true,
  to: 'Web',
  params: { title: '管理规则', url: `${urlConstants.AGREEMENT_PATH}1.6/stadium_manage_rules.html` },
};

function openDoorView() {
  const noVideo = Boolean(rootStore.stadium.hasLimitAI(true));
  rootStore.video.launchEntryView(true, { isDoor: true, fetchDoorOpenSetting: true, noVideo });
}

/** The controls of the unattended venue, as far as the current venue shows them. */
export function guardGroups(): { title: string; tiles: GuardTile[] }[] {
  const { ai, video } = rootStore;
  const levelOf = (by: Switch | null) => (by ? Number(ai.ai_equipment_control[by]) || 0 : 1);
  const camera = (act: () => unknown): Entry => ({ notOnDemo: true, act });
  const talking: Entry = { path: guardPath('AI语音广播'), ...camera(() => video.launchSpeaker()) };

  const groups: Record<string, Line[]> = {
    远程管理: [
      ['全景', 'panorama', null, camera(() => video.launchOverallView()), 'stadium-monitor'],
      ['入口', 'cctv', 'remote_entry', camera(() => video.launchEntryView()), 'stadium-monitor'],
      ['全部', 'grid', null, { to: 'SupervisorList' }],
    ],
    日常维护: [
      duty('保洁', 'broom', 'duty_clean', '29', '1'),
      duty('巡馆', 'shield', 'duty_manage', '31', '2'),
      duty('维护', 'tool', 'duty_maintenance', '30', '3'),
    ],
    智能工作站: [
      levelOf('guard_broadcast') >= 2
        ? ['AI语音广播', 'notice', 'guard_broadcast', talking, 'stadium-ai-broadcast']
        : station('AI语音广播', 'notice', 'guard_broadcast', 'AISoundBroadcast'),
      ['AI智能门', 'door', 'guard_gate', camera(openDoorView), 'stadium-ai-door'],
      station('AI开闭场', 'badminton', 'guard_ground', 'AIOpenCloseGround'),
      station('停电报备', 'flash_off', 'guard_power_off', 'PowerFailure'),
      station('智慧片场灯', 'lamp', null, 'AIGroundLight'),
      station('智慧路灯', 'street_lamp', null, 'AIRoadLight'),
      station('操作日志', 'history', null, 'AIDeviceControlRecord'),
      station('入馆授权', 'key', 'guard_authorize', 'StadiumEntryAuthorizationIndexPage'),
      ['管理规则', 'clipboard', null, rules],
    ],
  };

  return Object.entries(groups)
    .map(([title, lines]) => ({
      title,
      tiles: lines
        .filter(([, , by]) => levelOf(by) >= 0)
        .map(([label, icon, by, entry, right]) => ({ label, icon, entry, right, disabled: !levelOf(by) })),
    }))
    .filter(({ tiles }) => tiles.length);
}

/** Why tiles are grey where the upgrade may not be the reason: the equipment failed to load, or is on its way. */
export function whyUnknown(): string | undefined {
  const { ai, stadium } = rootStore;
  if (ai.known('ai_equipment_control')) return undefined;
  return ai.failureOf('equipment')?.message || (stadium.is_ai ? '努力加载中，请稍后' : undefined);
}

export async function pressTile({ disabled, right, entry }: GuardTile) {
  if (disabled) return toastInfo(whyUnknown() ?? '此功能需升级AI馆才能使用');
  if (!right) return enter(entry);
  // A refused tap is logged too.
  const { path, ...steps } = entry;
  enter({ path });
  if (await rootStore.permission.allows(right)) enter(steps);
}
