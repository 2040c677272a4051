import type { AddressInfo } from 'node:net';
import { serve } from '@hono/node-server';
import { createBackEnd } from './app';

/** PORT=0 takes any free port; the first line printed is the address. */
const port = Number(process.env.PORT ?? 8112);
const hostname = process.env.HOST ?? '127.0.0.1';
serve({ fetch: createBackEnd().fetch, port, hostname }, (address: AddressInfo) =>
  console.log(`http://${hostname}:${address.port}`),
);
