/** Returns the style of a background that repeats a square image. */
export const tiled = (image: string, side: number): object => ({
  experimental_backgroundImage: image,
  experimental_backgroundSize: `${side}px ${side}px`,
  experimental_backgroundRepeat: 'repeat',
});
