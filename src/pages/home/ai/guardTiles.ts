import type { GlyphName } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import type { RouteWithoutParams } from 'kovan-state/routes';
import { toastInfo } from 'kovan-state/toast';
import { urlConstants } from 'kovan-util/urls';
import { type Entry, openEntry } from '@/components/entry';
import { pathOf } from './entries';

type Feature = keyof typeof rootStore.ai.ai_equipment_control;

export interface GuardTile {
  label: string;
  icon: GlyphName;
  entry: Entry;
  /**
   * Permission to check before opening `entry`. Not needed if it opens a screen, because screens check their
   * own permissions.
   */
  permission?: string;
  /** Whether the venue lacks the feature. Also true until the app has loaded which features the venue has. */
  disabled: boolean;
}

type Line = [label: string, icon: GlyphName, feature: Feature | null, entry: Entry, permission?: string];

const guardPath = (label: string) => pathOf('Wardex服务', label);

const workstationTile = (
  label: string,
  icon: GlyphName,
  feature: Feature | null,
  to: RouteWithoutParams,
): Line => [label, icon, feature, { path: guardPath(label), to }];

const dutyTile = (
  label: string,
  icon: GlyphName,
  feature: Feature,
  roleId: string,
  jobType: string,
): Line => [
  label,
  icon,
  feature,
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

/**
 * Returns the controls of an unattended venue in groups, without those that are hidden for the current venue.
 */
export function guardGroups(): { title: string; tiles: GuardTile[] }[] {
  const { ai, video } = rootStore;
  const levelOf = (feature: Feature | null) => (feature ? Number(ai.ai_equipment_control[feature]) || 0 : 1);
  const camera = (act: () => unknown): Entry => ({ notOnDemo: true, act });
  const broadcast: Entry = { path: guardPath('AI语音广播'), ...camera(() => video.launchSpeaker()) };

  const groups: Record<string, Line[]> = {
    远程管理: [
      ['全景', 'panorama', null, camera(() => video.launchOverallView()), 'stadium-monitor'],
      ['入口', 'cctv', 'remote_entry', camera(() => video.launchEntryView()), 'stadium-monitor'],
      ['全部', 'grid', null, { to: 'SupervisorList' }],
    ],
    日常维护: [
      dutyTile('保洁', 'broom', 'duty_clean', '29', '1'),
      dutyTile('巡馆', 'shield', 'duty_manage', '31', '2'),
      dutyTile('维护', 'tool', 'duty_maintenance', '30', '3'),
    ],
    智能工作站: [
      levelOf('guard_broadcast') >= 2
        ? ['AI语音广播', 'notice', 'guard_broadcast', broadcast, 'stadium-ai-broadcast']
        : workstationTile('AI语音广播', 'notice', 'guard_broadcast', 'AISoundBroadcast'),
      ['AI智能门', 'door', 'guard_gate', camera(openDoorView), 'stadium-ai-door'],
      workstationTile('AI开闭场', 'badminton', 'guard_ground', 'AIOpenCloseGround'),
      workstationTile('停电报备', 'flash_off', 'guard_power_off', 'PowerFailure'),
      workstationTile('智慧片场灯', 'lamp', null, 'AIGroundLight'),
      workstationTile('智慧路灯', 'street_lamp', null, 'AIRoadLight'),
      workstationTile('操作日志', 'history', null, 'AIDeviceControlRecord'),
      workstationTile('入馆授权', 'key', 'guard_authorize', 'StadiumEntryAuthorizationIndexPage'),
      ['管理规则', 'clipboard', null, rules],
    ],
  };

  return Object.entries(groups)
    .map(([title, lines]) => ({
      title,
      tiles: lines
        .filter(([, , feature]) => levelOf(feature) >= 0)
        .map(([label, icon, feature, entry, permission]) => ({
          label,
          icon,
          entry,
          permission,
          disabled: !levelOf(feature),
        })),
    }))
    .filter(({ tiles }) => tiles.length);
}

/**
 * Returns the message to show for a disabled tile if the app has failed to load the venue's features or, at
 * an AI venue, is still loading them. Otherwise returns `undefined`: the venue then has to be upgraded before
 * the tile can be used.
 */
export function unavailableReason(): string | undefined {
  const { ai, stadium } = rootStore;
  if (ai.getFigure('ai_equipment_control')) return undefined;
  return ai.failureOf('equipment')?.message || (stadium.is_ai ? '努力加载中，请稍后' : undefined);
}

export async function pressTile({ disabled, permission, entry }: GuardTile) {
  if (disabled) return toastInfo(unavailableReason() ?? '此功能需升级AI馆才能使用');
  if (!permission) return openEntry(entry);
  // Logs the tap before checking the permission, so that denied taps are logged, too.
  const { path, ...unloggedEntry } = entry;
  openEntry({ path });
  if (await rootStore.permission.allows(permission)) openEntry(unloggedEntry);
}
