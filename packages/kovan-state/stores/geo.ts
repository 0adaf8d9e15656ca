import { permissions } from 'kovan-platform/permissions';
import { setPosition } from 'kovan-util/requestParams';
import { observable } from 'mobx';
import { Base } from '../Base';

declare module '../rootStore' {
  interface Stores {
    geo: GeoStore;
  }
}

/** Where the device is. */
export class GeoStore extends Base {
  @observable accessor lat: number | '' = '';
  @observable accessor lng: number | '' = '';

  /** Takes one reading where that is permitted. Only what needs the position `asks` for the permission. */
  async locate(asks = false) {
    try {
      const state = await permissions[asks ? 'request' : 'check']('location');
      if (state !== 'granted') return;
      const { location } = await import('kovan-platform/location');
      const { lat, lng } = await location.current();
      this.lat = lat;
      this.lng = lng;
      setPosition(lng, lat);
    } catch {
      // The position is an extra; requests go out without it.
    }
  }
}
