import { join } from 'node:path';

// Pictures and maps are read from the project's folder, wherever the gateway is started.
process.chdir(join(import.meta.dirname, '..'));
