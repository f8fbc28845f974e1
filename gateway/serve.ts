import './ownFolder.ts';
import { join } from 'node:path';
import { serve } from '@hono/node-server';
import { createGateway } from './gateway.ts';
import { createStateFile } from './stateFile.ts';

const port = Number(process.env.PORT ?? 8080);
const project = join(import.meta.dirname, '..');
const memory = createStateFile(join(project, '.build', `gateway-${port}.json`));

const gateway = createGateway({
  log: line => console.log(line),
  pages: join(project, process.env.PAGES ?? 'dist'),
  state: memory.read(),
  ...(process.env.ACCESS_TOKEN_SECONDS && {
    tokenSeconds: { access: Number(process.env.ACCESS_TOKEN_SECONDS) },
  }),
});

const server = serve({ fetch: gateway.fetch, port }, () =>
  console.log(`Listening on http://localhost:${port}`),
);

server.on('error', (error: NodeJS.ErrnoException) => {
  const isTaken = error.code === 'EADDRINUSE';
  // `npm run dev` needs the next port, 8081, itself.
  console.error(isTaken ? `Port ${port} is taken. Choose another one: PORT=${port + 2}` : error.message);
  process.exit(1);
});

for (const signal of ['SIGINT', 'SIGTERM'] as const) {
  process.once(signal, () => {
    memory.write(gateway.state);
    process.exit();
  });
}
