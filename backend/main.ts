import { serve } from '@hono/node-server';
import { createBackEnd } from './app';

const port = Number(process.env.PORT ?? 8112);
void createBackEnd().then((app) =>
  serve({ fetch: app.fetch, port, hostname: process.env.HOST ?? '127.0.0.1' }, () =>
    console.log(`http://127.0.0.1:${port}`),
  ),
);
