import { permissions } from 'kovan-platform/permissions';
import { setPosition } from 'kovan-util/requestParams';
import { observable } from 'mobx';
import { Base } from '../Base';

declare module '../rootStore' {
  interface Stores {
    geo: GeoStore;
  }
}

export class GeoStore extends Base {
  @observable accessor lat: number | '' = '';
  @observable accessor lng: number | '' = '';

  /**
   * Reads the device's position once, if the app has the permission. If `mayRequest` is true, asks for the
   * permission first.
   */
  async locate(mayRequest = false) {
    try {
      const state = await permissions[mayRequest ? 'request' : 'check']('location');
      if (state !== 'granted') return;
      const { location } = await import('kovan-platform/location');
      const { lat, lng } = await location.current();
      this.lat = lat;
      this.lng = lng;
      setPosition(lng, lat);
    } catch {
      // Ignore the failure: the position is optional, and requests are sent without it.
    }
  }
}
