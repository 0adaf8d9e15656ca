import { post } from 'kovan-util/service';

const action = (name: string) =>
  post('user-action/add', (result = '', description = '') => ({ name, result, result_desc: description }));

/** The server keeps a record of who signed in and who opened the app. */
export const postLoginAction = action('LOGIN');
export const postEnterAppAction = action('ENTER_APP');
