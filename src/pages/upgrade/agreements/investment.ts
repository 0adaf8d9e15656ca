import { rootStore } from 'kovan-state/rootStore';
import { currentScope, ifSameVenue } from 'kovan-state/scope';
import { now } from 'kovan-util/clock';
import { Failure, ignoreFailure } from 'kovan-util/failure';
import { upgradeAgreementService } from '@/stores/upgrade/agreementService';

const minPayment = 6000;

/**
 * Returns the labour costs to state in the investment agreement, in yuan: 70% of the venue's initial labour
 * costs (`first`, in fen), but at least `minPayment`.
 */
const membersPayment = (first: unknown) => Math.max(minPayment, ((Number(first) || 0) * 7) / 1000);

/**
 * Fields of the application form that identify the venue as a party to the investment agreement, with their
 * labels. The agreement can't be created without them.
 */
const signerFields = [
  ['business_units', '甲方（经营单位）'],
  ['legal_representative', '法定代表人'],
] as const;

/**
 * Creates the venue's upgrade project if there is none, then has the servers generate the investment
 * agreement from the current data. Resolves to the agreement's id as `data`.
 *
 * Rejects with an error that has no code if the platform has to fill in missing data first. The message names
 * the missing fields.
 */
export async function createInvestmentAgreement() {
  const { applyJoin, applyProgress, stadiumAIProject, stadiumDetail } = rootStore;
  const { addProject, getClosures, getSchedule, postInvestment } = upgradeAgreementService;
  const stadium_id = Number(currentScope().venue);
  const [closures, schedule] = await ifSameVenue(
    Promise.all([
      getClosures(stadium_id),
      getSchedule(stadium_id),
      applyJoin.fetchInfo(),
      ignoreFailure(applyProgress.fetchList()),
    ]),
  );
  const { data: form } = applyJoin;
  const missing = signerFields.flatMap(([field, name]) => (form[field] ? [] : name));
  if (missing.length) throw new Failure(`缺少${missing.join('、')}`);

  // Create a project only if the venue has none: `addProject` would otherwise create a second one.
  const { step = -1 } = (await stadiumAIProject.load()) ?? {};
  if (step < 0) await ifSameVenue(ignoreFailure(addProject(stadium_id)));
  const festivals = (closures.data ?? []).flatMap(({ days = 0, festival = '' }) =>
    days || festival ? [[days, festival]] : [],
  );
  const { data: id } = await ifSameVenue(
    postInvestment({
      stadium_id,
      stadium_name: form.stadium_name,
      stadium_address: applyJoin.areaText(form, '') + form.stadium_addr,
      party_a: form.business_units,
      legal_phone: form.legal_phone,
      legal_representative: form.legal_representative,
      members_payment: membersPayment(stadiumDetail.info.members_payment_first),
      festivals: JSON.stringify(festivals),
      schedules: JSON.stringify(schedule.data ?? {}),
      signdate: now().format('YYYY-MM-DD'),
    }),
  );
  await stadiumAIProject.fetchItems();
  return { data: id ?? 0 };
}
