export interface Size {
  width: number;
  height: number;
}

export interface Area extends Size {
  x: number;
  y: number;
}

export function fit(picture: Size, box: Size): Size {
  const scale = Math.min(1, box.width / picture.width, box.height / picture.height);
  return {
    width: Math.max(1, Math.round(picture.width * scale)),
    height: Math.max(1, Math.round(picture.height * scale)),
  };
}

export function middle(picture: Size, proportion: Size): Area {
  const scale = Math.min(picture.width / proportion.width, picture.height / proportion.height);
  const width = Math.floor(proportion.width * scale);
  const height = Math.floor(proportion.height * scale);
  return {
    width,
    height,
    x: Math.floor((picture.width - width) / 2),
    y: Math.floor((picture.height - height) / 2),
  };
}

export const SQUARE: Size = { width: 1, height: 1 };
export const QUALITY = 80;
