import { rootStore } from 'kovan-state/rootStore';
import { DateStore } from './date';
import { DateStadiumStore } from './dateStadium';

/** Registers the date stores. There are several because each holds its own selected date and time. */
export function registerDateStores() {
  rootStore.addMulti({
    date: new DateStore(),
    dateStadium: new DateStadiumStore(),
    customDateStadium: new DateStadiumStore(),
    bookingDateStadium: new DateStadiumStore(),
  });
}
