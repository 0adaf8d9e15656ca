import { now } from 'kovan-util/clock';
import { computed, observable } from 'mobx';

const seconds = 60;

/**
 * Counts down until another SMS code can be sent. Keeps running while no screen shows it and while the phone
 * sleeps.
 */
class Countdown {
  @observable private accessor left = 0;
  #end = 0;
  #timer: ReturnType<typeof setInterval> | undefined;

  @computed get running() {
    return this.left > 0;
  }

  /** Seconds to show on a button: from 59 down to 0 while running, otherwise 60. */
  @computed get time() {
    return this.running ? this.left - 1 : seconds;
  }

  start() {
    this.stop();
    this.#end = now().valueOf() + seconds * 1000;
    this.left = seconds;
    this.#timer = setInterval(() => this.#step(), 1000);
  }

  stop() {
    clearInterval(this.#timer);
    this.left = 0;
  }

  #step() {
    const time = now().valueOf();
    const left = Math.round((this.#end - time) / 1000);
    // If the phone's clock was set back, continue with the seconds that were left.
    if (left > this.left) this.#end = time + (this.left - 1) * 1000;
    this.left = Math.max(0, Math.min(left, this.left - 1));
    if (!this.left) this.stop();
  }
}

const countdowns = new Map<string, Countdown>();

/** Returns the countdown with that name. It keeps running while the form that uses it is closed. */
export function countdownOf(name: string): Countdown {
  const countdown = countdowns.get(name) ?? new Countdown();
  countdowns.set(name, countdown);
  return countdown;
}

export function stopCountdowns() {
  for (const countdown of countdowns.values()) countdown.stop();
}
