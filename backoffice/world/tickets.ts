/*
 * Builds the help tickets that the world starts with. A fixed list of stories, told in days before
 * now and department numbers, is copied for each member with more than five recruits and turned
 * into moments, names and answers. The tickets of all these members are then put in order of time
 * and numbered from 1200, so the oldest has the lowest id. Numbering has to come after sorting for
 * that.
 */
import { document } from '../documents.ts';
import type { Member } from './members.ts';
import { compare, day, later, type Moment } from './time.ts';

/** The company has not begun, works on it, waits for the member, or is done. */
export type TicketStatus = 'Pending' | 'Processing' | 'Response' | 'Closed';

export interface Ticket {
  id: number;
  member: Member;
  status: TicketStatus;
  at: Moment;
  department: string;
  subject: string;
  text: string;
  /** Address of the last document that came in, below the site base. */
  attachment?: string;
  answers: { at: Moment; by: string; text: string }[];
}

export const departments = ['Payouts', 'Orders', 'Membership', 'Technical help'];

interface Past {
  status: TicketStatus;
  days: number;
  /**
   * Place in departments, counted from 0: 3 is Technical help. Reordering that list moves these
   * tickets.
   */
  department: number;
  subject: string;
  text: string;
  attachment?: string;
  /** Every other one is the member's. */
  answers: string[];
}

const past: Past[] = [
  { status: 'Pending', days: 1, department: 3, subject: 'The app is slow on my old phone', text: 'Lists take long since the weekend. The phone is five years old.', answers: [] },
  {
    status: 'Processing',
    days: 4,
    department: 0,
    subject: 'A payout is missing in my bank account',
    text: 'The e-wallet says that my withdrawal was paid out on Monday, but my bank has nothing yet. The bank statement is attached.',
    attachment: 'Bank statement',
    answers: ['Thank you for the statement. The transfer left us on Monday. Is your bank account still the same?', 'It is the same one, for years.', 'We have asked our bank where the money is.'],
  },
  {
    status: 'Response',
    days: 9,
    department: 1,
    subject: 'One bottle was broken',
    text: 'The parcel came in time, but one bottle of oil was broken.',
    answers: ['We are sorry! Would you like a new bottle or the money?'],
  },
  { status: 'Closed', days: 40, department: 2, subject: 'New telephone number', text: 'Which number do you have for me?', answers: ['The one in your profile. You can change it there at any time.'] },
];

/** Who leads a team has asked for help before: once with each outcome. */
export function createTickets(members: Member[], now: Moment): Ticket[] {
  return members
    .filter(({ recruits }) => recruits.length > 5)
    .flatMap((member) =>
      past.map(({ days, department, attachment, answers, ...ticket }, number) => {
        // The place in the list shifts each ticket by another 47 minutes: the second, 4 days old,
        // lies 4 days and 47 minutes before now.
        const at = later(now, -days * day - number * 47);
        // Answers follow each other seven hours apart, the first seven hours after the ticket; odd
        // places, counted from 0, are the member's.
        const lines = answers.map((text, line) => ({ at: later(at, (line + 1) * 7 * 60), by: line % 2 ? member.name : 'Nadia Petrova', text }));
        return { ...ticket, member, at, department: departments[department], attachment: attachment && document(attachment), answers: lines };
      }),
    )
    .sort((one, other) => compare(one.at, other.at))
    .map((ticket, at) => ({ ...ticket, id: 1_200 + at }));
}
