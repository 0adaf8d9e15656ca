export const backgroundImage = 'backgroundImage';
