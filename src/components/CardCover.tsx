import { Box, type ButtonProps } from 'kovan-component/Box';
import type { Gradient } from 'kovan-component/gradient';
import { createStyle } from 'kovan-style/style';
import type { ViewStyle } from 'react-native';

interface Look {
  color?: string;
  gradient?: Gradient;
}

const across = (...colors: string[]): Look => ({ gradient: { colors, horizontal: true } });

const white = { color: '#fff' };
const yellow = across('#FFD24D', '#FFBC00');
const orange = across('#FFBC00', '#FF8700');
const dark = across('#3E3A39', '#1e1e1e');
const upload = { color: '#F4F4F4' };

/** What is drawn under the content, and the box in design units. */
const covers: Record<string, [look: Look, width: number, height: number]> = {
  join_apply: [yellow, 686, 96],
  singlePlay: [yellow, 686, 552],
  booking: [dark, 686, 552],
  userBg: [dark, 686, 288],
  userTag: [{ color: 'rgba(255, 255, 255, 0.2)' }, 686, 100],
  platformBalance: [dark, 686, 200],
  stadiumBalance: [orange, 686, 200],
  item: [white, 686, 96],
  desc: [white, 686, 234],
  photo: [white, 686, 358],
  profile: [white, 686, 144],
  btn: [orange, 686, 96],
  message: [white, 686, 160],
  pin: [yellow, 686, 264],
  go: [yellow, 646, 96],
  go_single: [white, 646, 96],
  home_booking: [dark, 686, 540],
  home_single_booking: [yellow, 686, 540],
  card_header: [yellow, 656, 96],
  business_upload_front: [upload, 606, 346],
  hand_business: [upload, 606, 346],
  idcard_back: [upload, 606, 346],
  idcard_front: [upload, 606, 346],
};

const boxes = createStyle<Record<string, ViewStyle>>(
  Object.fromEntries(Object.entries(covers).map(([name, [, width, height]]) => [name, { width, height }])),
);

export interface CoverProps extends ButtonProps {
  name: string;
  /** How a picture fills the box; a drawn cover always fills it. */
  mode?: 'contain' | 'cover' | 'stretch';
}

/** Lays its children on a named cover. A style of the caller replaces the cover's box. */
export function CoverImage({ name, mode, style = boxes[name], ...props }: CoverProps) {
  const cover = covers[name];
  return cover ? <Box borderRadius={15} overflow="hidden" {...cover[0]} {...props} style={style} /> : null;
}

export const CardCover = CoverImage;
