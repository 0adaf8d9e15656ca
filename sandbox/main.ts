import { serve } from './serve';

const port = Number(process.env.SANDBOX_PORT ?? 8090);
const appUrl = process.env.APP_URL ?? 'http://localhost:8081';
serve(port, appUrl).then(() => console.log(`测试服务器：http://localhost:${port}`));
