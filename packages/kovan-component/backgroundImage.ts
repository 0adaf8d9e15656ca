export const backgroundImage = 'experimental_backgroundImage';
