import { toYuan, toYuanWithFen, yuanParts } from 'kovan-util/money';
import { Base } from '../Base';

declare module '../rootStore' {
  interface Stores {
    money: MoneyStore;
  }
}

type Fen = number | string | null | undefined;

export class MoneyStore extends Base {
  /** "12.50", or only ".50". */
  fen(fen: Fen = 0, onlyFen = false, separator = '.'): string {
    return onlyFen ? yuanParts(fen, separator)[1] : toYuanWithFen(fen);
  }

  /** The whole yuan, cut toward zero. */
  yuan(fen: Fen = 0): number {
    return toYuan(fen);
  }
}
