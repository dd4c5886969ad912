/*
 * Answers the app's calls about letters, folders and notices, with the ticket calls at the head of
 * the same list. A letter is one object shared by the members who hold it, and its `copies` map
 * gives each holder a folder and a read mark of their own. Moving, reading and deleting therefore
 * touch the caller's copy and leave the letter itself as it is. A copy without a folder lies in
 * the inbox. Handlers change the world's arrays and maps in place, so the next list that is asked
 * for already shows the change.
 */
import { anything, envelope, envelopeText, get, json, optional, page, post, text, type Call, type Visit } from './call.ts';
import { photo } from './pictures.ts';
import { tickets } from './tickets.ts';
import { company } from './world/company.ts';
import { everyoneBelow, type Member } from './world/members.ts';
import { write, type Copy, type Folder, type Letter, type Notice } from './world/messages.ts';
import { say } from './world/products.ts';
import { clock, dateText } from './world/time.ts';

const named = ({ name, number }: Member) => `${name} (${number})`;

/**
 * A letter without a sender shows the company's support. One without recipients joins to an empty
 * text, which `||` turns into the company's name; this is how a letter to the company looks among
 * the sent ones.
 */
const messageRow = (letter: Letter, { read }: Copy) => ({
  Id: letter.id,
  From: letter.from ? named(letter.from) : `${company.name} support`,
  To: letter.to.map(named).join('<br>') || company.name,
  Subject: letter.subject,
  Date: dateText(letter.at),
  Message: letter.text,
  IsRead: read,
});

/** The letters of a member that pass, the newest first. */
const rowsOf = (member: Member, letters: Letter[], passes: (letter: Letter, copy: Copy) => boolean) =>
  letters.flatMap((letter) => {
    // Somebody who deleted a letter has no copy left, so it drops out here whatever `passes` would
    // say, from the sent list as well as from the inbox. The reversal at the end works on the new
    // array that flatMap builds and leaves the shared order of the letters alone.
    const copy = letter.copies.get(member);
    return copy && passes(letter, copy) ? [messageRow(letter, copy)] : [];
  }).reverse();

/**
 * Counts the unread copies that the owner keeps in this folder. The first test compares the folder
 * objects themselves, so a letter of which the owner has no copy fails there and never counts as
 * unread.
 */
const newIn = (folder: Folder, letters: Letter[]) => letters.filter(({ copies }) => copies.get(folder.owner)?.folder === folder && !copies.get(folder.owner)?.read).length;

/** Lists of ids end in a comma; a single letter comes by its id alone. */
function chosen<T extends { id: number }>(ids: unknown, things: T[], { report }: Visit): T[] {
  if (typeof ids !== 'number' && !/^(\d+,)+$/.test(String(ids))) report('a list of ids should end in a comma');
  // The text "7,9," splits into "7", "9" and an empty last part, which matches no id. Ids that
  // belong to nothing vanish silently, and the result follows the order of the ids, not that of
  // the things.
  return String(ids).split(',').flatMap((id) => things.filter((thing) => String(thing.id) === id));
}

const says = (member: Member, en: string, fr: string) => envelopeText(say({ en, fr }, member));
const refused = (e: string) => ({ e, r: '' });

/** The letter that the server has begun for a member, who sends it back whole. One who answers sends a letter of their own. */
const composed = { SenderId: optional(0), ComposeMsgSubject: '', Body: '', MessageTo: 0, SelectedIds: optional(anything<string | number | null>()) };

/**
 * The fields of the paging record that comes with a request for notices. PageIndex is the one that
 * is read; the size of a page is fixed at 5 in the handler.
 */
const paging = { FirstItem: 0, HasNextPage: false, HasPreviousPage: false, LastItem: 0, PageIndex: 0, PageNumber: 0, PageSize: 0, TotalItems: 0, TotalPages: 0 };

export const communication: Call[] = [
  ...tickets,

  get('/ComunicationCenter/Inbox', { id: '', name: '' }, ({ id, name }, member, { letters, folders }) => {
    const own = folders.filter(({ owner }) => owner === member);
    const folder = own.find((each) => String(each.id) === id && each.name === name);
    // Without an id `folder` stays undefined, and the filter below then finds the copies that lie
    // in no folder, which is the inbox. An id that matches nothing has to stop here, or the inbox
    // would appear in place of the folder.
    if (id && !folder) return refused('This folder is no longer there.');
    // The sender holds a copy too, so the test on `to` keeps letters that the member merely sent
    // out of the inbox.
    return envelope({
      inboxHeaderDataTable: rowsOf(member, letters, ({ to }, copy) => to.includes(member) && copy.folder === folder),
      FoldersList: [{ Value: '0', Text: 'Select' }, ...own.map((each) => ({ Value: String(each.id), Text: each.name }))],
    });
  }),
  get('/ComunicationCenter/SentMessages', {}, (_, member, { letters }) =>
    envelope({ sentMessgesHeaderDataTable: rowsOf(member, letters, ({ from }) => from === member) }),
  ),
  post('/ComunicationCenter/DeleteInboxMesages', { s: json({ SelectedMessages: anything<string | number>() }) }, ({ s }, member, { letters }, visit) => {
    // The letter stays in the list for the others who hold it. Where the caller has no copy, the
    // delete does nothing.
    for (const { copies } of chosen(s.SelectedMessages, letters, visit)) copies.delete(member);
    return says(member, 'Deleted.', 'Supprimé.');
  }),
  post('/ComunicationCenter/MesagesMoveToFolders', { s: text, o: text }, ({ s, o }, member, { letters, folders }, visit) => {
    const folder = folders.find(({ id, owner }) => String(id) === s && owner === member);
    if (!folder) return refused('This folder is no longer there.');
    // For a letter of which the member has no copy, the folder is written to a throwaway object,
    // so nothing changes and the other letters still move.
    for (const { copies } of chosen(o, letters, visit)) Object.assign(copies.get(member) ?? {}, { folder });
    return says(member, `Moved to “${folder.name}”.`, `Déplacé vers « ${folder.name} ».`);
  }),

  get('/ComunicationCenter/Folders', {}, (_, member, { letters, folders }) => {
    const own = folders.filter(({ owner }) => owner === member);
    const rows = own.map((folder) => ({ Id: folder.id, FolderName: folder.name, NewCount: newIn(folder, letters), Value: String(folder.id) }));
    // The inbox is not a stored folder, so its row is made up here, with the id 0 and in first
    // place.
    return envelope({ folderHeaderDataTable: [{ Id: 0, FolderName: 'Inbox', NewCount: 0, Value: 0 }, ...rows] });
  }),
  post('/ComunicationCenter/Folders', { s: json({ Name: '' }) }, ({ s }, owner, { folders }) => {
    if (folders.some((folder) => folder.owner === owner && folder.name === s.Name)) return refused('There is a folder of this name already.');
    // Ids are counted over the folders of all members and start at 100: with none stored the
    // maximum is 99, and with 100 and 104 the next is 105.
    folders.push({ id: Math.max(99, ...folders.map(({ id }) => id)) + 1, owner, name: s.Name });
    return envelopeText('');
  }),
  /** Their letters go back to the inbox. */
  post('/ComunicationCenter/DeleteFolders', { s: json({ SelectedFolders: '' }) }, ({ s }, member, { letters, folders }, visit) => {
    // The ids are looked up among everybody's folders, so the owner is tested afterwards; folders
    // of other members fall out.
    const gone = chosen(s.SelectedFolders, folders, visit).filter(({ owner }) => owner === member);
    for (const folder of gone) folders.splice(folders.indexOf(folder), 1);
    // Copies point at the folder object. One that kept pointing at a removed folder would match
    // neither the inbox nor a listed folder, and its letter could not be found there any more.
    for (const { copies } of letters) {
      const copy = copies.get(member);
      if (copy?.folder && gone.includes(copy.folder)) copy.folder = undefined;
    }
    return says(member, 'Deleted. The messages are in your inbox.', 'Supprimé. Les messages sont dans votre boîte de réception.');
  }),

  get('/ComunicationCenter/ComposeMessage', {}, ({}, { memberId }) =>
    envelope({ SenderId: memberId, ComposeMsgSubject: '', Body: '', MessageTo: 1, SelectedIds: '0' }),
  ),
  post('/ComunicationCenter/ComposeMessageSearchResult', { s: json(composed) }, (_, member) =>
    envelope({
      composeMessageDataTable: everyoneBelow(member).map(({ memberId, name, joined, sponsor }) => ({
        Id: memberId,
        Name: name,
        DOJ: dateText(joined),
        SponsorId: sponsor?.memberId,
        SponsorName: sponsor?.name,
      })),
    }),
  ),
  post('/ComunicationCenter/ComposeMessage', { s: json(composed) }, ({ s }, from, { letters }, { report }) => {
    // A new letter brings back the SenderId that ComposeMessage handed out. An answer has no
    // SenderId and a MessageTo of 0.
    const isOwn = s.SenderId === from.memberId || (s.SenderId === undefined && s.MessageTo === 0);
    if (!isOwn) report('the letter is not the one that the member was given');
    if (!s.ComposeMsgSubject || !s.Body) report('the letter is empty');
    const ids = String(s.SelectedIds ?? '').split(',');
    // Just MessageTo 2 picks members: "12,15" reaches 12 and 15 as far as they are below the
    // sender. With other values `to` stays empty.
    const to = s.MessageTo === 2 ? everyoneBelow(from).filter(({ memberId }) => ids.includes(String(memberId))) : [];
    if (s.MessageTo === 2 && !to.length) report('the letter goes to nobody');
    write(letters, { from, to, at: clock(), subject: s.ComposeMsgSubject, text: s.Body });
    return says(from, 'Your message has been sent.', 'Votre message a été envoyé.');
  }),
  /** Who answers a letter has read it. */
  get('/ComunicationCenter/ReplyMessage', { id: '', memid: '' }, ({ id, memid }, member, { letters }, { report }) => {
    if (memid !== String(member.memberId)) report(`member ${memid} is not the one who asks`);
    const letter = letters.find((each) => String(each.id) === id);
    const copy = letter?.copies.get(member);
    // The letter was looked up among everybody's, so the copy decides: a member without one gets
    // the same answer as for an unknown id.
    if (!letter || !copy) return refused('This message is no longer there.');
    copy.read = true;
    return envelope({ MessageId: letter.id, ReplyMsgSubject: letter.subject, Body: '' });
  }),

  /** What has been handed over counts as seen. */
  post('/MyDetails/Notifications', { s: json(paging) }, ({ s }, member, { notices }, { site }) => {
    const own = notices.filter(({ to }) => to === member);
    // PageIndex counts from 0, so index 2 starts at notice 10. Notices outside this page keep
    // their read mark, while `c` below counts all of the member's notices.
    const shown = page(own, s.PageIndex * 5, 5);
    for (const notice of shown) notice.read = true;
    const body = ({ text, picture }: Notice) => (picture ? `${text}<br><img src="${site}${photo(picture).slice(1)}" alt="The road to you">` : text);
    return { ...envelope({ Items: shown.map((notice) => ({ Subject: notice.subject, CreatedDate: notice.at, Body: body(notice) })) }), c: own.length };
  }),
];
