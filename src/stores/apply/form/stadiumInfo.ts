import type { RouteName } from 'kovan-state/routes';
import { BUSINESS_QUALIFICATION_PAGE, STADIUM_INFO_PAGE } from '../pages';
import { ApplyFormBase } from './ApplyFormBase';
import { APPLY_SUBMIT_GROUPS, faultOf, type Group } from './rules';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadiumInfo: StadiumInfoStore;
  }
}

/**
 * The signed-in user's application to join the platform. Each `tap…` method checks a page and opens the next
 * one.
 */
export class StadiumInfoStore extends ApplyFormBase {
  tapBusinessInfo() {
    return this.#tapTo(
      ['stadium_name', 'stadium_phone', 'ground_count', 'ground_height', 'area', 'tag', 'priceList'],
      'ApplyIndexPage',
      { selectedPage: STADIUM_INFO_PAGE },
    );
  }
  tapStadiumInfo() {
    return this.#tapTo(['business_units', 'principal', 'bank', 'emergency', 'idcard'], 'ApplyIndexPage');
  }
  tapLicense() {
    return this.#tapTo(['business_fee'], 'ApplyIndexPage', { selectedPage: BUSINESS_QUALIFICATION_PAGE });
  }
  tapToStadium() {
    return this.#tapTo(['license'], 'ApplyIndexPage');
  }
  tapToPublicity() {
    return this.#tapTo(['stadiumMediaList'], 'StadiumPublicity');
  }
  tapToApplyAgree() {
    return this.has_data ? this.submit() : this.#tapTo(APPLY_SUBMIT_GROUPS, 'VideoAgreePage');
  }

  #tapTo(groups: readonly Group[], route: RouteName, params?: object) {
    const fault = faultOf(this.temp_data, groups);
    if (fault) return this.rejectWith(fault);
    this.rootStore.nav.navigate(route, params);
    return this.resolve();
  }
}
