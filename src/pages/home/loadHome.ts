/** The home screens are a bundle of their own; whoever knows that they come next asks for it early. */
export const loadHome = () => import('./HomeTabPage');
