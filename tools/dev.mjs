// The gateway, and beside it the development server that shows each change at once.
import { install, run } from './run.mjs';

await install();
await Promise.race([run('node gateway/serve.ts'), run('expo start --web')]);
process.exit();
