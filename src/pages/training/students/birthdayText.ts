import { formatTime } from 'kovan-util/date';

export const birthdayText = (day: string) => formatTime('YYYY年MM月DD日', day);
