/// <reference types="expo/types/metro-require" />
import { type ComponentType, lazy } from 'react';
import type * as SecondPiece from './secondPiece';

// The list of routes for the browser build's router (see metro.config.js). The start screen and the sign-in are part of
// the first scripts. All others are in the second piece, which is fetched as soon as the first screen is shown.
const first = require.context('../../routes', true, /^\.\/(\(auth\)\/.*|[^/]*)\.tsx$/);
const others = require.context('../../routes', true, /^\.\/(?!\(auth\)).*\/.*\.tsx$/, 'lazy');

const firstFiles = first.keys();
let second: typeof SecondPiece | undefined;

function route(file: string): { default: ComponentType } {
  if (firstFiles.includes(file)) return first(file);
  if (second) return second.routes(file);
  // The router asks for every layout at the start, but only those that it renders get loaded.
  return {
    default: lazy(async () => {
      const piece = await others<Promise<typeof SecondPiece>>(file);
      second = piece;
      return piece.routes(file);
    }),
  };
}

export const ctx = Object.assign(route, { keys: () => [...firstFiles, ...others.keys()] });
