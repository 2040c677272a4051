const http = require('node:http');
const { pipeline } = require('node:stream');
const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const { getSentryExpoConfig } = require('@sentry/react-native/metro');
const { servicePath } = require('./backend/servicePath');
const { shortIcons } = require('./script/shortIcons');

const config = getSentryExpoConfig(__dirname, {
  includeWebReplay: false,
  // Sentry's marks for source maps make a browser read each script twice, and browsers send no reports.
  getDefaultConfig: (root, { unstable_beforeAssetSerializationPlugins: marks, ...options }) =>
    getDefaultConfig(root, {
      ...options,
      unstable_beforeAssetSerializationPlugins: marks.map(
        (mark) => (scripts) => (scripts.graph.transformOptions.platform === 'web' ? scripts.premodules : mark(scripts)),
      ),
    }),
});
// Build settings become part of the built files, so each set of them needs a cache of its own.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion += JSON.stringify(settings.sort());
config.resolver.assetExts.push('wasm');

// Parts of packages that no screen uses, a tenth of Android's scripts. The dev server keeps them, so a missing one
// shows only in an exported app: if a screen needs one, remove it from this list.
const unused = [
  /^react-native-svg\/css$/, // style sheets of SVG files, for logos in QR codes: ours have none
  /^(expo-symbols|@expo\/ui\/.*)$/, // native tab bars and toolbars
  /^\.\.\/locales\/index\.js$/, // zod's messages in 50 languages; English, its default, stays
  /^(@sentry-internal\/feedback|\.\/feedback(As|S)ync\.js)$/, // Sentry's feedback form
  /^\.\/(reactrouter(v\d)?|tanstackrouter)\.js$/, // Sentry for browser routers
  /^\.\/(integrations\/mcp-server|tracing\/(.*-ai|.*-genai|openai|lang.*))\/index\.js$/, // Sentry for AI services
];

const { resolveRequest } = config.resolver;
function leaveOut(context, name, platform) {
  if (unused.some((pattern) => pattern.test(name))) return { type: 'empty' };
  if (name.includes('/glyphmaps/')) return { type: 'sourceFile', filePath: shortIcons(name.split('/').at(-1)) };
  // Some of Sentry's packages import its core as an ES module, others as CommonJS: use one copy for all.
  const settings = name === '@sentry/core' ? { ...context, isESMImport: true } : context;
  return resolveRequest(settings, name, platform);
}

// The browser build consists of two pieces. Importing any screen or the pushes on demand loads the whole second piece.
config.resolver.resolveRequest = (context, asked, platform) => {
  const isFocusHook = asked === './useFocusEffect' && /expo-router.build.exports\.js$/.test(context.originModulePath);
  // The router's own hook renders each new screen a second time before it can be seen: use React Navigation's.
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
