const http = require('node:http');
const { pipeline } = require('node:stream');
const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const { getSentryExpoConfig } = require('@sentry/react-native/metro');
const { servicePath } = require('./backend/servicePath');
const { shortIcons } = require('./script/shortIcons');

const config = getSentryExpoConfig(__dirname, {
  includeWebReplay: false,
  // The marks that tie a report to its sources make a browser read each script twice, and browsers send no reports.
  getDefaultConfig: (root, { unstable_beforeAssetSerializationPlugins: marks, ...options }) =>
    getDefaultConfig(root, {
      ...options,
      unstable_beforeAssetSerializationPlugins: marks.map(
        (mark) => (scripts) => (scripts.graph.transformOptions.platform === 'web' ? scripts.premodules : mark(scripts)),
      ),
    }),
});
// Build settings stand in the built files, so each set of them has a cache of its own.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion += JSON.stringify(settings.sort());
config.resolver.assetExts.push('wasm');

// What packages bring along and no screen uses, a tenth of Android's scripts. The dev server has it all, so take off this
// list what a screen comes to need.
const unused = [
  /^react-native-svg\/css$/, // style sheets of SVG files, for logos in QR codes: ours have none
  /^(expo-symbols|@expo\/ui\/.*)$/, // the system's own tab and tool bars
  /^\.\.\/locales\/index\.js$/, // zod's messages in 50 languages; English, the one it starts with, stays
  /^(@sentry-internal\/feedback|\.\/feedback(As|S)ync\.js)$/, // Sentry's form for complaints
  /^\.\/(reactrouter(v\d)?|tanstackrouter)\.js$/, // Sentry watches browsers' routers
  /^\.\/(integrations\/mcp-server|tracing\/(.*-ai|.*-genai|openai|lang.*))\/index\.js$/, // and AI services
];

const { resolveRequest } = config.resolver;
function leaveOut(context, name, platform) {
  if (unused.some((pattern) => pattern.test(name))) return { type: 'empty' };
  if (name.includes('/glyphmaps/')) return { type: 'sourceFile', filePath: shortIcons(name.split('/').at(-1)) };
  // Some of Sentry's packages ask for the ES module of its core and some for the other: one copy serves both.
  const settings = name === '@sentry/core' ? { ...context, isESMImport: true } : context;
  return resolveRequest(settings, name, platform);
}

// The browser build comes in two pieces. Whoever imports a screen or the pushes on demand gets all of the second.
config.resolver.resolveRequest = (context, asked, platform) => {
  const isFocusHook = asked === './useFocusEffect' && /expo-router.build.exports\.js$/.test(context.originModulePath);
  // The router's own draws each screen that opens a second time, before it can be seen.
  const name = isFocusHook ? './react-navigation/core/useFocusEffect' : asked;
  const piece = (file) => ({ type: 'sourceFile', filePath: join(__dirname, 'src/app/browser', file) });
  if (platform === 'web' && !context.dev) {
    const { originModulePath: from, dependency } = context;
    if (name === 'expo-router/_ctx') return piece('firstPiece.ts');
    if (name === 'expo-router/build/renderRootComponent') return piece('firstRender.ts');
    const isOurs = /\/(Pushes|productDatabase)$/.test(name) || from.includes('routes?ctx=');
    if (dependency?.data.asyncType && isOurs) return piece('secondPiece.ts');
  }
  return context.dev ? resolveRequest(context, name, platform) : leaveOut(context, name, platform);
};

// The dev server: cross-origin isolated for SQLite, and the services' paths go to the local back end.
const backEnd = Number(process.env.BACKEND_PORT ?? 8112);
config.server.enhanceMiddleware = (metro) => (req, res, next) => {
  res.setHeader('Cross-Origin-Embedder-Policy', 'credentialless');
  res.setHeader('Cross-Origin-Opener-Policy', 'same-origin');
  if (!servicePath.test(req.url)) return metro(req, res, next);
  const { method, url: path, headers } = req;
  const proxied = http.request({ host: '127.0.0.1', port: backEnd, method, path, headers }, (answer) => {
    res.writeHead(answer.statusCode, answer.headers);
    // An answer that breaks off breaks off here too, and a browser that leaves ends its event stream.
    pipeline(answer, res, () => proxied.destroy());
  });
  proxied.on('error', () => (res.headersSent ? res.destroy() : res.writeHead(502).end()));
  req.pipe(proxied);
};

// A module runs when something first uses it: the first screen doesn't wait for the others.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});
module.exports = config;
