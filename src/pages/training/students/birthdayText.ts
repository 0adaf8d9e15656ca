import { dayjs } from 'kovan-util/clock';
import { isZero } from 'kovan-util/date';

export const birthdayText = (day: string) => (isZero(day) ? '' : dayjs(day).format('YYYY年MM月DD日'));
