import { signature } from '../../files/buckets';
import { type Routes, refuse, requireFields } from '../../types';

/** Grants permission to upload a file, or to read one from the private bucket. */
export const storage: Routes = {
  'GET cos/auth': ({ params }) => {
    requireFields(params, 'path', 'type', 'method', 'content_type', 'ext');
    const { path, method } = params;
    if (!['get', 'put'].includes(method)) refuse('参数错误：method');
    return { token: signature(method, path) };
  },
};
