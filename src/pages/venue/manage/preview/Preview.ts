import { KovanMorning, Stadium } from 'kovan-stadium/engines';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { handled } from 'kovan-util/failure';
import { action, observableRef } from 'mobx';
import type { GroundRecord } from '@/stores/venue/ground';
import { PreviewTime } from './PreviewTime';

const mostMarks = 4;

/** A ground, and the start hour at which it was tapped. */
interface Mark {
  id: number;
  hour: number;
}

/** One way of selling the grounds. */
class Mode {
  @observableRef accessor marks: Mark[] = [];

  constructor(
    readonly label: string,
    readonly time: PreviewTime,
  ) {}
}

/** What players can book with the prices as they are. A tap only marks a ground: nothing is booked here. */
export class Preview {
  readonly byHour: Mode;
  readonly byPerson: Mode;
  @observableRef accessor chosen: Mode | undefined;

  constructor(venueId: number) {
    this.byHour = new Mode('按小时订', new PreviewTime(new Stadium().setStadiumId(venueId)));
    this.byPerson = new Mode('按人次订', new PreviewTime(new KovanMorning().setStadiumId(venueId)));
  }

  get modes(): Mode[] {
    return Number(rootStore.stadium.info.has_per_capital) ? [this.byHour, this.byPerson] : [this.byHour];
  }

  get mode(): Mode {
    return this.modes.find((mode) => mode === this.chosen) ?? this.byHour;
  }

  @action choose(mode: Mode) {
    this.chosen = mode;
  }

  load() {
    return handled(Promise.all(this.modes.map(({ time }) => time.load())));
  }

  /** Once there is an end, without those that have no price then or are sold in the other way. */
  get grounds(): GroundRecord[] {
    const { view, engine } = this.mode.time;
    return rootStore.ground.list.data.filter(({ id }) => {
      const offer = view.can_booking_grounds[id];
      if (!view.end_time || !offer) return true;
      return Boolean(offer.list) && Number(offer.price_type ?? engine.price_type) === engine.price_type;
    });
  }

  markOf(groundId: number): Mark | undefined {
    return this.mode.marks.find(({ id, hour }) => id === groundId && hour === this.byHour.time.dates.hour);
  }

  @action tapGround(id: number) {
    const { mode } = this;
    const old = this.markOf(id);
    if (old) mode.marks = mode.marks.filter((one) => one !== old);
    else if (!mode.time.engine.canBeOrdered(id)) toastInfo('不允许被订');
    else if (mode.marks.length >= mostMarks) toastInfo(`最多只支持${mostMarks}个片场`);
    else
      mode.marks = [...(mode === this.byHour ? mode.marks : []), { id, hour: this.byHour.time.dates.hour }];
  }
}
