/*
 * Creates the stores in this folder and adds them to the shared root store under fixed names, then
 * extends the existing `stadiumManager` with further actions. Each store's type is merged into
 * `Stores` by the module that defines it, so a key here has to match the name declared there.
 */
import { Base } from 'kovan-state/Base';
import { rootStore } from 'kovan-state/rootStore';
import { ContactRecord } from './applyRecord';
import { ApplyStateStore } from './applyState';
import { AuthRegisterStore } from './authRegister';
import { CourseStore } from './course';
import { DialogIntroStore } from './dialogIntro';
import { addManagerActions } from './managerActions';
import { PayStore, ResetStore } from './pay';
import { ManageStaffStore, ManageVipStore } from './personEditors';
import { PositionStore } from './position';
import { RoleStore } from './role';
import { StadiumBookingInfoStore } from './stadiumBookingInfo';
import { StadiumCacheStore } from './stadiumCache';
import { StadiumGroundStore } from './stadiumGround';
import { StadiumGroundPriceStore } from './stadiumGroundPrice';
import { StadiumInfoGroundStore } from './stadiumInfoGround';
import { StadiumInfoPriceStore } from './stadiumInfoPrice';

/**
 * These two are plain `Base` instances without a module of their own, so their types are declared
 * here.
 */
declare module 'kovan-state/rootStore' {
  interface Stores {
    notice: Base;
    stadiumAIUpgrade: Base;
  }
}

/** Registers stores that no screen uses. Code outside this repository accesses them by name. */
export function registerExternalStores() {
  rootStore.addMulti({
    applyRecord: new ContactRecord(),
    applyState: new ApplyStateStore(),
    authRegister: new AuthRegisterStore(),
    course: new CourseStore(),
    dialogIntro: new DialogIntroStore(),
    manageStaff: new ManageStaffStore(),
    manageVip: new ManageVipStore(),
    notice: new Base(),
    pay: new PayStore(),
    position: new PositionStore(),
    reset: new ResetStore(),
    role: new RoleStore(),
    stadiumAIUpgrade: new Base(),
    stadiumBookingInfo: new StadiumBookingInfoStore(),
    stadiumCache: new StadiumCacheStore(),
    stadiumGround: new StadiumGroundStore(),
    stadiumGroundPrice: new StadiumGroundPriceStore(),
    stadiumInfoGround: new StadiumInfoGroundStore(),
    stadiumInfoPrice: new StadiumInfoPriceStore(),
  });
  // Assigns onto `rootStore.stadiumManager`, so that store must already be registered when this
  // runs; `Object.assign` throws on an undefined target.
  addManagerActions();
}
