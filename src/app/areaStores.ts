import { registerUpkeepStores } from '@/stores/accounts/upkeep';
import { registerApplyStores } from '@/stores/apply';
import { registerBookingStores } from '@/stores/booking';
import { registerClubStores } from '@/stores/club';
import { registerEquipmentStores } from '@/stores/equipment';
import { registerExternalStores } from '@/stores/external';
import { registerFeedbackStores } from '@/stores/feedback';
import { registerFinanceStores } from '@/stores/finance';
import { registerGuideStores } from '@/stores/guide';
import { registerMemberStores } from '@/stores/members';
import { registerOnlineStores } from '@/stores/online';
import { registerBillStores } from '@/stores/orders';
import { registerPayStores } from '@/stores/payments';
import { registerPeopleUpkeepStores } from '@/stores/people/upkeep';
import { registerRedPacketStores } from '@/stores/redPackets';
import { registerSigningStores } from '@/stores/signing';
import { registerStaffStores } from '@/stores/staff';
import { registerTrainingStores } from '@/stores/training';
import { registerVenueUpkeepStores } from '@/stores/venue/upkeep';

/**
 * Registers the stores that neither the start screens nor the home screen need. They load once the home
 * screen is visible. Add new stores here.
 */
export function registerAreaStores() {
  registerApplyStores();
  registerBillStores();
  registerBookingStores();
  registerClubStores();
  registerEquipmentStores();
  registerFeedbackStores();
  registerGuideStores();
  registerMemberStores();
  registerFinanceStores();
  registerOnlineStores();
  registerPayStores();
  registerPeopleUpkeepStores();
  registerRedPacketStores();
  registerSigningStores();
  registerStaffStores();
  registerTrainingStores();
  registerUpkeepStores();
  registerVenueUpkeepStores();
  registerExternalStores();
}
