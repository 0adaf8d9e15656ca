import { rootStore } from 'kovan-state/rootStore';
import { isZero } from 'kovan-util/date';
import { timers } from '@/stores/core/timers';
import { investment, VIDEO_SIGNED_AGREEMENT_CODES } from '@/stores/venue/agreementCodes';
import type { VenueAgreement } from '@/stores/venue/stadiumService';

/**
 * Status texts for an agreement that is signed on video, by `audit_status`. `isDue`: whether the manager has
 * to record a video. An accepted signing has no entry, so no text is shown.
 */
const signingStates: Record<number, { text: string; isDue: boolean } | undefined> = {
  0: { text: '待签约', isDue: true },
  1: { text: '需要视频签约', isDue: true },
  2: { text: '审核中', isDue: false },
  4: { text: '审核不通过', isDue: true },
};

function signingStateOf({ agreement_code = '', audit_status }: VenueAgreement) {
  const { permission, stadium } = rootStore;
  if (permission.isTessaro || stadium.is_demo_stadium) return undefined;
  return VIDEO_SIGNED_AGREEMENT_CODES.includes(agreement_code)
    ? signingStates[Number(audit_status) || 0]
    : undefined;
}

export const signingTextOf = (row: VenueAgreement) => signingStateOf(row)?.text;

/** Opens an agreement or rule, with a receipt that says when it was agreed to. */
function read(row: VenueAgreement, extraParams: object = {}) {
  const times = [row.min_agree_time, row.agree_time].filter((time) => !isZero(time));
  rootStore.nav.navigate('Web', {
    ...row,
    isAgree: times.length > 0,
    doubleAgree: times.length === 2,
    // Set `agree_time` even if the row has only `min_agree_time`: a receipt with only one time shows
    // `agree_time` or, if that is missing, when the row was created.
    info: { ...row, agree_time: times.at(-1) },
    showBottomTitle: false,
    ...extraParams,
  });
}

function startVideoSigning(row: VenueAgreement, afterSaveCallback: () => unknown) {
  const { nav, stadium, videoSignModel } = rootStore;
  const { title, url, agreement_code } = row;
  videoSignModel.init(stadium.info.id, stadium.getTypeByAgree(row));
  Object.assign(videoSignModel, { code: agreement_code, afterSaveRoute: nav.topRoute, afterSaveCallback });
  nav.navigate('VideoAgreePage', { title, url, agreement_code });
}

export const showSigningImages = ({ ai_sign_picurl }: VenueAgreement) =>
  rootStore.nav.navigate('StadiumInfoSettingAIPlanBusinessConfirm', {
    hideButton: true,
    outerData: ai_sign_picurl ? ai_sign_picurl.split(',') : [],
  });

export function openAgreement(row: VenueAgreement, afterSigning: () => unknown) {
  if (signingStateOf(row)?.isDue) return startVideoSigning(row, afterSigning);
  read(row, {
    videos: rootStore.stadium.buildSignVideo(row.agreement_code),
    onImage: row.agreement_code === investment ? () => showSigningImages(row) : undefined,
  });
}

/** Opens a rule. It is marked as read after a second, even if the user has left its page by then. */
export function openRule(row: VenueAgreement) {
  const { stadium } = rootStore;
  const venueId = stadium.info.id;
  read(row);
  timers.after(1000, () => stadium.markRuleRead(row, venueId));
}
