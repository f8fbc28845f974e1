// Serves the built gallery together with the local backend, to which some components send requests.
import { join } from 'node:path';
import { serve } from '@hono/node-server';
import { createGateway } from '../gateway/gateway.ts';

const port = Number(process.env.PORT ?? 8090);
const { fetch } = createGateway({ pages: join(import.meta.dirname, '../.build/gallery') });
serve({ fetch, port }, () => console.log(`Listening on http://localhost:${port}`));
