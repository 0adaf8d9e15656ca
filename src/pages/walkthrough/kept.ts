// What the device keeps, for each person and venue, of how far a walkthrough has come: the step that was shown last,
// and whether the link has been shared. "Api" is for the walkthrough that the platform has written.
export const PLAYER_IMPORT_STEP = 'PlayerImportStep';
export const PLAYER_IMPORT_WX = 'PlayerImportWX';
export const PLAYER_IMPORT_STEP_API = 'PlayerImportStepApi';
export const PLAYER_IMPORT_WX_API = 'PlayerImportWXApi';

/** In the place of a step: it has been gone through to its end. */
export const goneThrough = -2;
