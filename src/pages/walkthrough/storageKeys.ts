// Storage keys for the progress of a walkthrough, for each user and venue: the last step shown, and whether
// the sales link has been shared. "Api" marks the walkthrough whose text is loaded from the servers.
export const PLAYER_IMPORT_STEP = 'PlayerImportStep';
export const PLAYER_IMPORT_WX = 'PlayerImportWX';
export const PLAYER_IMPORT_STEP_API = 'PlayerImportStepApi';
export const PLAYER_IMPORT_WX_API = 'PlayerImportWXApi';

/** Stored instead of a step once the walkthrough is finished. */
export const finishedStep = -2;
