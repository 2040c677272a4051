/** What to say when a test sentence could not be spoken. */
export function testFailureText(failure: unknown): string {
  const message = (failure as Error | undefined)?.message || String(failure);
  if (message.includes('API key not configured')) return 'Chưa cấu hình API key (EXPO_PUBLIC_GOOGLE_TTS_API_KEY).';
  if (message.includes('403'))
    return 'Google từ chối: kiểm tra đã bật Cloud Text-to-Speech API + billing, và key không bị giới hạn sai.';
  if (message.includes('400')) return `Yêu cầu không hợp lệ: ${message}`;
  return `Không phát được giọng thử: ${message}`;
}
