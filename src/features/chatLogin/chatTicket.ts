import { requestChatTicket } from '@/features/hrm/employees/employeesApi';
import { unwrapData } from '@/services/apis/httpClients';
import { readHrmError } from '@/utils/hrm/hrmErrors';

const CHAT_TICKET_FAILED_MESSAGE = 'Chưa đăng nhập được VELM Chat, bạn thử lại nhé.';

/** The one-time ticket that lets the person into the chat app; fails also when the answer holds none. */
export async function fetchChatTicket(codeChallenge: string): Promise<string> {
  const { ticket } = unwrapData<{ ticket?: unknown } | null>(await requestChatTicket({ codeChallenge })) ?? {};
  if (typeof ticket !== 'string' || !ticket) throw new Error('The answer holds no ticket');
  return ticket;
}

/** Only a refusal of this very person has words of its own. */
export function chatTicketErrorMessage(rejection: unknown): string {
  const { code, message } = readHrmError(rejection);
  return (code === 'CHAT_NOT_ALLOWED' && message) || CHAT_TICKET_FAILED_MESSAGE;
}
