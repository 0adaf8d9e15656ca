import { Box, type ButtonProps } from 'kovan-component/Box';
import type { Color } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import type { ViewStyle } from 'react-native';

/** Presets for `CoverImage`: the background colour, and the width and height in design units. */
const covers: Record<string, [color: Color, width: number, height: number]> = {
  join_apply: ['brand', 686, 96],
  singlePlay: ['brand', 686, 552],
  booking: ['surfaceDark', 686, 552],
  userBg: ['surfaceDark', 686, 288],
  userTag: ['white20', 686, 100],
  platformBalance: ['surfaceDark', 686, 200],
  stadiumBalance: ['chosenDark', 686, 200],
  item: ['white', 686, 96],
  desc: ['white', 686, 234],
  photo: ['white', 686, 358],
  profile: ['white', 686, 144],
  btn: ['brand', 686, 96],
  message: ['white', 686, 160],
  pin: ['brand', 686, 264],
  go: ['brand', 646, 96],
  go_single: ['white', 646, 96],
  home_booking: ['surfaceDark', 686, 540],
  home_single_booking: ['brand', 686, 540],
  card_header: ['brand', 656, 96],
  business_upload_front: ['bg', 606, 346],
  hand_business: ['bg', 606, 346],
  idcard_back: ['bg', 606, 346],
  idcard_front: ['bg', 606, 346],
};

const boxes = createStyle<Record<string, ViewStyle>>(
  Object.fromEntries(Object.entries(covers).map(([name, [, width, height]]) => [name, { width, height }])),
);

export interface CoverProps extends ButtonProps {
  name: string;
  /**
   * Has no effect, as every cover is a plain colour that fills its box. Kept for code outside this
   * repository.
   */
  mode?: 'contain' | 'cover' | 'stretch';
}

/** A box in the colour and size of the preset `name`. `style` overrides the size. */
export function CoverImage({ name, mode, style = boxes[name], ...props }: CoverProps) {
  const cover = covers[name];
  return cover ? <Box borderRadius={16} overflow="hidden" color={cover[0]} {...props} style={style} /> : null;
}

export const CardCover = CoverImage;
