import { join } from 'node:path';

// Pictures and maps are read relative to the project's folder, wherever the gateway was started.
process.chdir(join(import.meta.dirname, '..'));
