import { typedYuanToFen } from 'kovan-util/money';
import { isMore2Dot } from 'kovan-util/number';
import type { Rule } from 'kovan-util/validate';

/** Returns the rules for a field with an amount in yuan, as typed. `minFen` is the smallest valid amount. */
export const amountRules = <Form extends object>(
  field: keyof Form & string,
  minFen: number,
): Rule<Form>[] => [
  {
    field,
    test: (yuan: string) =>
      (isMore2Dot(yuan) ? Math.ceil(Number(yuan) * 100) : typedYuanToFen(yuan)) >= minFen,
    message: '请填写正确的金额',
  },
  { field, test: (yuan: string) => !isMore2Dot(yuan), message: '金额最小单位为分' },
];
