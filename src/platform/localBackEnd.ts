/** Where an Android emulator finds the back end that runs on its host. */
export const localBackEnd = 'http://10.0.2.2:8112';
