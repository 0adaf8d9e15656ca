import { toYuan, toYuanWithFen, yuanParts } from 'kovan-util/money';
import { Base } from '../Base';

declare module '../rootStore' {
  interface Stores {
    money: MoneyStore;
  }
}

type Fen = number | string | null | undefined;

export class MoneyStore extends Base {
  /** Formats an amount in fen as yuan: 1250 is "12.50", or ".50" if `onlyFen` is true. */
  fen(fen: Fen = 0, onlyFen = false, separator = '.'): string {
    return onlyFen ? yuanParts(fen, separator)[1] : toYuanWithFen(fen);
  }

  /** Returns the whole yuan of an amount in fen, rounded toward zero: 1250 is 12. */
  yuan(fen: Fen = 0): number {
    return toYuan(fen);
  }
}
