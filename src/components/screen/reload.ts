/** The whole app is on the phone: drawing the screen anew is all there is to try. */
export const reload = (draw: () => void) => draw();
