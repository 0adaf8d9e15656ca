import { timeIn } from 'kovan-util/date';

export const birthdayText = (day: string) => timeIn('YYYY年MM月DD日', day);
