import type { PagedList } from '../core/report/paged-list';
import type { MessageRow } from './communication-types';

/** A message, with the list from which it was opened. */
export interface OpenedMessage {
  page: 'inbox' | 'sent-message';
  messages: readonly MessageRow[];
  at: number;
  /** Takes a message that is gone off the list, which may not load again. */
  deleted: (message: MessageRow) => void;
}

export function openedFrom(list: PagedList<MessageRow>, page: OpenedMessage['page'], message: MessageRow): OpenedMessage {
  const messages = list.pages().flat();
  return { page, messages, at: messages.indexOf(message), deleted: ({ Id }) => list.drop(list.pages().flat().filter((row) => row.Id === Id)) };
}
