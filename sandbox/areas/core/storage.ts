import { signature } from '../../files/buckets';
import { need, type Routes, refuse } from '../../types';

/** Leave to write an object, or to read one of the private bucket. */
export const storage: Routes = {
  'GET cos/auth': ({ params }) => {
    need(params, 'path', 'type', 'method', 'content_type', 'ext');
    const { path, method } = params;
    if (!['get', 'put'].includes(method)) refuse('参数错误：method');
    return { token: signature(method, path) };
  },
};
