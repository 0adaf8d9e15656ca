import { device } from 'kovan-platform/device';
import { links } from 'kovan-platform/links';
import { permissions } from 'kovan-platform/permissions';
import { setPosition } from 'kovan-util/requestParams';
import { observable } from 'mobx';
import { Base } from '../Base';

declare module '../rootStore' {
  interface Stores {
    geo: GeoStore;
  }
}

interface Place {
  lat: number | string;
  lng: number | string;
  name: string;
}

interface MapApp {
  label: string;
  /** Another app's address is the sign that it is installed. */
  url(lat: number, lng: number, name: string): string;
}

const mapApps: MapApp[] = [
  {
    label: '高德地图',
    url: (lat, lng, name) =>
      `${device.os === 'ios' ? 'iosamap' : 'androidamap'}://route/plan/?dlat=${lat}&dlon=${lng}&dname=${name}&dev=0&t=0`,
  },
  {
    label: '百度地图',
    url: (lat, lng, name) =>
      `baidumap://map/direction?destination=name:${name}|latlng:${lat},${lng}&coord_type=gcj02&mode=driving`,
  },
  { label: '苹果地图', url: (lat, lng, name) => `maps://?daddr=${lat},${lng}&q=${name}` },
  { label: '谷歌地图', url: (lat, lng) => `comgooglemaps://?daddr=${lat},${lng}&directionsmode=driving` },
];

/** Where the device is, and the way from there to a venue. */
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

  /** Offers the map apps that are installed. */
  async openMap(place: Place) {
    const [lat, lng] = [Number(place.lat), Number(place.lng)];
    if (!Number.isFinite(lat) || !Number.isFinite(lng)) return this.rejectWith('该场馆没有位置信息');
    const name = encodeURIComponent(place.name);
    const offers = mapApps.map(({ label, url }) => ({ label, address: url(lat, lng, name) }));
    const found = await Promise.all(offers.map(({ address }) => links.canOpen(address).catch(() => false)));
    const installed = offers.filter((_, index) => found[index]);
    if (!installed.length) return this.rejectWith('未找到可用的地图应用');
    const labels = installed.map(({ label }) => label);
    const chosen = labels.length > 1 ? await this.rootStore.picker.pickerList(labels) : 0;
    return links.open(installed[chosen].address);
  }
}
