import { typedFen } from 'kovan-util/money';
import { isMore2Dot } from 'kovan-util/number';
import type { Rule } from 'kovan-util/validate';

/** For a field with typed yuan, which must come to so many fen at least. */
export const amountRules = <Form extends object>(field: keyof Form & string, least: number): Rule<Form>[] => [
  {
    field,
    test: (yuan: string) => (isMore2Dot(yuan) ? Math.ceil(Number(yuan) * 100) : typedFen(yuan)) >= least,
    message: '请填写正确的金额',
  },
  { field, test: (yuan: string) => !isMore2Dot(yuan), message: '金额最小单位为分' },
];
