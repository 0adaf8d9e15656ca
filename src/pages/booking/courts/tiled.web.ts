export const tiled = (image: string, side: number): object => ({
  backgroundImage: image,
  backgroundSize: `${side}px ${side}px`,
});
