import { checkCustomer, get, json, optional, post, secret, type Call } from './call.ts';
import type { Member } from './world/members.ts';
import { filePath } from './world/files.ts';
import { departments, type Ticket } from './world/tickets.ts';
import { clock, dateText } from './world/time.ts';
import type { World } from './world/world.ts';

const handled = (payload: unknown) => ({ ResponseStatus: true, a: secret(payload), e: '' });
const refused = { ResponseStatus: 'false', a: '', e: '' };

const markup = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('\n', '<br>');

const headOf = ({ id, status, at, department }: Ticket) => ({ Id: id, TicketStatus: status, CreatedOn: dateText(at), Deparment: department });

const whole = (ticket: Ticket) => ({
  ...headOf(ticket),
  Subject: ticket.subject,
  Body: markup(ticket.text),
  DownloadGuid: ticket.attachment ? `ticket/${ticket.id}` : '',
  TicketCustomerLines: ticket.answers.map(({ at, by, text }) => ({ CreatedOn: dateText(at), Body: markup(text), User: by })),
});

const find = ({ tickets }: World, member: Member, id: unknown) => tickets.find((ticket) => ticket.id === id && ticket.member === member);

const newTicket = {
  FullName: '',
  Subject: '',
  Enquiry: '',
  DepartmentId: '',
  CanAddAttachment: false,
  CanSelectPriority: false,
  CustomerId: 0,
  AttachmentId: optional(''),
  Email: '',
};

export const tickets: Call[] = [
  post('/MyTicket/GetTickets', { s: json({ CustomerId: 0, Email: '' }), a: json(0) }, ({ s, a }, member, world, visit) => {
    checkCustomer(String(a), member, visit);
    if (s.CustomerId !== a || s.Email !== member.email) visit.report('the tickets of somebody else are asked for');
    return handled({ Tickets: world.tickets.filter((ticket) => ticket.member === member).map(headOf).reverse() });
  }),
  get('/MyTicket/GetAddNewTicket', {}, () => handled({ AvailableDepartments: departments.map((Text, at) => ({ Value: String(at + 1), Text })) })),
  post('/MyTicket/AddNewTicket', { s: json(newTicket), a: json(0) }, ({ s, a }, member, world, visit) => {
    checkCustomer(String(a), member, visit);
    const department = departments[Number(s.DepartmentId) - 1];
    if (!department || !s.FullName || !s.Subject || !s.Enquiry) visit.report('the ticket is not complete');
    const id = Math.max(...world.tickets.map((ticket) => ticket.id)) + 1;
    world.tickets.push({ id, member, status: 'Processing', at: clock(), department, subject: s.Subject, text: s.Enquiry, answers: [] });
    return handled({ Id: id });
  }),
  post('/MyTicket/GetTicketCustomer', { a: json(0) }, ({ a }, member, world) => {
    const ticket = find(world, member, a);
    return ticket ? handled({ Ticket: whole(ticket) }) : refused;
  }),
  /** A document takes the place of the one before. Who answers a question waits for the company again. */
  post('/MyTicket/TicketResponse', { a: json(0), s: json({ Id: 0, Body: '', AttachmentId: optional('') }) }, ({ a, s }, member, world, { report }) => {
    const ticket = find(world, member, a);
    if (!ticket || s.Id !== a) return refused;
    if (ticket.status !== 'Processing' && ticket.status !== 'Response') report('this ticket takes no answers');
    if (s.AttachmentId) ticket.attachment = filePath(world.files, Number(s.AttachmentId));
    ticket.answers.push({ at: clock(), by: member.name, text: s.Body });
    ticket.status = 'Processing';
    return handled('');
  }),
  get('/MyTicket/GetAttachment', { downloadGuid: '' }, ({ downloadGuid }, member, world, { site }) => {
    const ticket = find(world, member, Number(downloadGuid.replace('ticket/', '')));
    return { r: ticket?.attachment ? site + ticket.attachment : '' };
  }),
];
