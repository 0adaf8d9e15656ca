import { rootStore } from 'kovan-state/rootStore';
import { DateStore } from './date';
import { DateStadiumStore } from './dateStadium';

/** Days and times that are being chosen; each instance is a choice of its own. */
export function registerDateStores() {
  rootStore.addMulti({
    date: new DateStore(),
    dateStadium: new DateStadiumStore(),
    customDateStadium: new DateStadiumStore(),
    bookingDateStadium: new DateStadiumStore(),
  });
}
