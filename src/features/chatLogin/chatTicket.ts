import { requestChatTicket } from '@/features/hrm/employees/employeesApi';
import { unwrapData } from '@/services/apis/httpClients';
import { readHrmError } from '@/utils/hrm/hrmErrors';

const CHAT_TICKET_FAILED_MESSAGE = 'Chưa đăng nhập được VELM Chat, bạn thử lại nhé.';

/** Fetches the one-time ticket that signs the person in to the chat app. Rejects if the answer has none. */
export async function fetchChatTicket(codeChallenge: string): Promise<string> {
  const { ticket } = unwrapData<{ ticket?: unknown } | null>(await requestChatTicket({ codeChallenge })) ?? {};
  if (typeof ticket !== 'string' || !ticket) throw new Error('The answer holds no ticket');
  return ticket;
}

/** Returns the service's own message only if this person isn't allowed to use the chat app. */
export function chatTicketErrorMessage(rejection: unknown): string {
  const { code, message } = readHrmError(rejection);
  return (code === 'CHAT_NOT_ALLOWED' && message) || CHAT_TICKET_FAILED_MESSAGE;
}
