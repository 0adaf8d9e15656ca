import { post } from 'kovan-util/service';

const action = (name: string) =>
  post('user-action/add', (result = '', description = '') => ({ name, result, result_desc: description }));

/** The server keeps a record of who signed in, who opened the app and who asked about joining. */
export const postLoginAction = action('LOGIN');
export const postEnterAppAction = action('ENTER_APP');
export const postStadiumEnterApplyAction = action('STADIUM_ENTER_APPLY');
