// Rules and stores are tested in plain Node, where these modules can't be loaded.
jest.mock('@sentry/react-native', () => ({ captureException: jest.fn() }));
jest.mock('react-native-toast-message', () => ({ __esModule: true, default: { show: jest.fn(), hide: jest.fn() } }));
jest.mock('expo-application', () => ({ getAndroidId: () => 'test-device' }));
jest.mock('expo-device', () => ({ deviceName: 'Test' }));
jest.mock('expo-localization', () => ({ getLocales: () => [{ languageTag: 'vi-VN' }] }));
jest.mock('react-native', () => ({ Platform: { OS: 'android' } }));
jest.mock('expo-router/react-navigation', () => ({}));
