import { toYuan, toYuanWithFen, yuanParts } from 'kovan-util/money';
import { Base } from '../Base';

declare module '../rootStore' {
  interface Stores {
    money: MoneyStore;
  }
}

type Fen = number | string | null | undefined;

export class MoneyStore extends Base {
  /** Formats an amount as "12.50", or as ".50" if `onlyFen` is true. */
  fen(fen: Fen = 0, onlyFen = false, separator = '.'): string {
    return onlyFen ? yuanParts(fen, separator)[1] : toYuanWithFen(fen);
  }

  /** Returns the whole yuan of an amount, rounded toward zero. */
  yuan(fen: Fen = 0): number {
    return toYuan(fen);
  }
}
