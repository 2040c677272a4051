const { writeFileSync } = require('node:fs');
const http = require('node:http');
const { pipeline } = require('node:stream');
const { getSentryExpoConfig } = require('@sentry/react-native/metro');
const { servicePath } = require('./backend/servicePath');
const { shortIcons } = require('./script/shortIcons');

const config = getSentryExpoConfig(__dirname, { includeWebReplay: false });
// Build settings become part of the built files, so each set of them needs a cache of its own.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion += JSON.stringify(settings.sort());
config.resolver.assetExts.push('wasm');

// Parts of packages that no screen uses, a tenth of Android's scripts. If a screen needs one, remove it from this list.
const unused = [
  /^react-native-svg\/css$/, // style sheets of SVG files, for logos in QR codes: ours have none
  /^expo-symbols$/, // native tab bars
  /^@expo\/ui\//, // native toolbars
  /^\.\.\/locales\/index\.js$/, // zod's messages in 50 languages; English, its default, stays
  /^@sentry-internal\/feedback$/, // Sentry's feedback form
  /^\.\/feedback(As|S)ync\.js$/, // what loads that form
  /^\.\/reactrouter(v\d)?\.js$/, // Sentry for browser routers
  /^\.\/tanstackrouter\.js$/, // Sentry for another browser router
  /^\.\/integrations\/mcp-server\/index\.js$/, // Sentry for servers of AI tools
  /^\.\/tracing\/(.*-ai|.*-genai|openai|lang.*)\/index\.js$/, // Sentry for AI services
];
const iconNames = /\/glyphmaps\//;
const sentryCore = /^@sentry\/core$/;
const focusHook = /^\.\/useFocusEffect$/;

const unmatched = new Set([...unused, iconNames, sentryCore, focusHook]);
// `script/test` fails if an upgrade has renamed what one of these patterns stands for.
const report = process.env.UNMATCHED_PATTERNS;
if (report) process.on('exit', () => writeFileSync(report, [...unmatched].join('\n')));

const { resolveRequest } = config.resolver;
config.resolver.resolveRequest = (context, name, platform) => {
  const matches = (pattern) => pattern.test(name) && (unmatched.delete(pattern), true);
  if (unused.some(matches)) return { type: 'empty' };
  // The dev server keeps all icons: it would learn of a newly used one only at its next start.
  if (!context.dev && matches(iconNames)) return { type: 'sourceFile', filePath: shortIcons(name.split('/').at(-1)) };
  // Some of Sentry's packages import its core as an ES module, others as CommonJS: use one copy for all.
  if (matches(sentryCore)) return resolveRequest({ ...context, isESMImport: true }, name, platform);
  // The router's own hook renders each new screen a second time before it can be seen: use React Navigation's.
  if (/expo-router.build.exports\.js$/.test(context.originModulePath) && matches(focusHook))
    return resolveRequest(context, './react-navigation/core/useFocusEffect', platform);
  return resolveRequest(context, name, platform);
};

// The dev server isolates the page, which SQLite needs, and forwards the services' paths to the local back end.
const backEnd = Number(process.env.BACKEND_PORT ?? 8112);
config.server.enhanceMiddleware = (metro) => (req, res, next) => {
  res.setHeader('Cross-Origin-Embedder-Policy', 'credentialless');
  res.setHeader('Cross-Origin-Opener-Policy', 'same-origin');
  if (!servicePath.test(req.url)) return metro(req, res, next);
  const { method, url: path, headers } = req;
  const proxied = http.request({ host: '127.0.0.1', port: backEnd, method, path, headers }, (answer) => {
    res.writeHead(answer.statusCode, answer.headers);
    // If the back end's answer breaks off, so does this one. If the browser leaves, its event stream ends.
    pipeline(answer, res, () => proxied.destroy());
  });
  proxied.on('error', () => (res.headersSent ? res.destroy() : res.writeHead(502).end()));
  req.pipe(proxied);
};

// A module runs when it is first used, so that the first screen doesn't wait for the others.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});
module.exports = config;
