import { post } from 'kovan-util/service';

const action = (name: string) =>
  post('user-action/add', (result = '', description = '') => ({ name, result, result_desc: description }));

/**
 * Requests that record user actions on the server: signing in, opening the app, asking about joining the
 * platform.
 */
export const postLoginAction = action('LOGIN');
export const postEnterAppAction = action('ENTER_APP');
export const postStadiumEnterApplyAction = action('STADIUM_ENTER_APPLY');
