// The gateway, and beside it the development server that shows each change at once.
import { install, run } from './run.mjs';

await install();
const env = { PELLIO_GATEWAY: `http://localhost:${process.env.PORT ?? 8080}` };
await Promise.race([run('node gateway/serve.ts'), run('expo start --web', { env })]);
process.exit();
