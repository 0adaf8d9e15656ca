/** A background of one square again and again. */
export const tiled = (image: string, side: number): object => ({
  experimental_backgroundImage: image,
  experimental_backgroundSize: `${side}px ${side}px`,
  experimental_backgroundRepeat: 'repeat',
});
