import { KovanMorning, Stadium } from 'kovan-stadium/engines';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { markHandled } from 'kovan-util/failure';
import { action, observableRef } from 'mobx';
import type { GroundRecord } from '@/stores/venue/ground';
import { PreviewTime } from './PreviewTime';

const maxMarks = 4;

/**
 * A court that the manager has tapped in the preview. `hour` is the start hour that was chosen in
 * `Preview.byHour` at the time. The court is shown as marked only while that hour is chosen.
 */
interface MarkedGround {
  id: number;
  hour: number;
}

/** A way to sell courts: by the hour or by the person. */
class BookingMode {
  @observableRef accessor marks: MarkedGround[] = [];

  constructor(
    readonly label: string,
    readonly time: PreviewTime,
  ) {}
}

/** What players can book at the current prices. Tapping a court only marks it: nothing is booked here. */
export class Preview {
  readonly byHour: BookingMode;
  readonly byPerson: BookingMode;
  @observableRef accessor chosen: BookingMode | undefined;

  constructor(venueId: number) {
    this.byHour = new BookingMode('按小时订', new PreviewTime(new Stadium().setStadiumId(venueId)));
    this.byPerson = new BookingMode('按人次订', new PreviewTime(new KovanMorning().setStadiumId(venueId)));
  }

  get modes(): BookingMode[] {
    return Number(rootStore.stadium.info.has_per_capital) ? [this.byHour, this.byPerson] : [this.byHour];
  }

  get mode(): BookingMode {
    return this.modes.find((mode) => mode === this.chosen) ?? this.byHour;
  }

  @action choose(mode: BookingMode) {
    this.chosen = mode;
  }

  load() {
    return markHandled(Promise.all(this.modes.map(({ time }) => time.load())));
  }

  /**
   * The venue's courts. Once an end time is chosen, leaves out courts without a price for that time, and
   * courts sold in the other mode.
   */
  get grounds(): GroundRecord[] {
    const { view, engine } = this.mode.time;
    return rootStore.ground.list.data.filter(({ id }) => {
      const offer = view.can_booking_grounds[id];
      if (!view.end_time || !offer) return true;
      return Boolean(offer.list) && Number(offer.price_type ?? engine.price_type) === engine.price_type;
    });
  }

  markOf(groundId: number): MarkedGround | undefined {
    return this.mode.marks.find(({ id, hour }) => id === groundId && hour === this.byHour.time.dates.hour);
  }

  @action tapGround(id: number) {
    const { mode } = this;
    const old = this.markOf(id);
    if (old) mode.marks = mode.marks.filter((one) => one !== old);
    else if (!mode.time.engine.canBeOrdered(id)) toastInfo('不允许被订');
    else if (mode.marks.length >= maxMarks) toastInfo(`最多只支持${maxMarks}个片场`);
    else
      mode.marks = [...(mode === this.byHour ? mode.marks : []), { id, hour: this.byHour.time.dates.hour }];
  }
}
