/*
 * Answers the calls for news, events, photo albums, videos, lessons and documents. Mostly a list
 * call gives out ids and a second call looks one of them up in the world's data. News, events and
 * galleries reply through `handled`, which puts the payload through `secret`, while lessons and
 * documents use the common envelope. Adding a comment to a news item is the one call here that
 * changes the world.
 */
import { envelope, envelopeText, get, json, page, post, secret, text, type Call, type Visit } from './call.ts';
import { document } from './documents.ts';
import { photo } from './pictures.ts';
import type { News } from './world/areas/content.ts';
import { say } from './world/products.ts';
import { clock } from './world/time.ts';

/**
 * The step from one news page to the next. PageNumber counts from 1, so page 3 starts at (3 - 1) *
 * 10 = 20. The handler gives `page` no length, so the default there has to agree with this number.
 */
const length = 10;

const handled = (payload: unknown) => ({ ResponseStatus: true, a: secret(payload), e: '' });
const refused = (ErrorMessage: string) => ({ ResponseStatus: false, a: '', ErrorMessage });

const newsDetail = ({ id, title, at, full, picture, comments }: News, { site }: Visit) => ({
  Id: id,
  Title: title,
  CreatedOn: at,
  Full: `${full}<p><img src="${site}${photo(picture).slice(1)}" alt="Members at a meeting"></p>`,
  Comments: comments.map((comment) => ({ CommentTitle: comment.title, CustomerName: comment.by, CreatedOn: comment.at, CommentText: comment.text })),
});

const paging = { HasNextPage: false, HasPreviousPage: false, LastItem: 0, PageNumber: 0, PageSize: 0, TotalItems: 0, TotalPages: 0 };

/**
 * The place in this list makes the id: the list call sends the index plus 1, and the download
 * takes 1 off again, so id 2 is the compensation plan. Reordering the names changes what an id
 * fetches.
 */
const documents = ['Price list 2026', 'Compensation plan', 'Rules for members', 'Product catalogue'];

const lessons = [
  ['first steps', '/learn/first-steps.html'],
  ['good TALKS', '/learn/good-talks.html'],
  ['reading the ledger', '/learn/reading-the-ledger.html'],
];

const thanks = { en: 'Thank you for your comment.', fr: 'Merci pour votre commentaire.' };

export const content: Call[] = [
  post('/NewsApi/GetNewsList', { a: json(paging), c: 0 }, ({ a }, _, { news }) =>
    handled(page(news, (a.PageNumber - 1) * length).map(({ id, title, at, short }) => ({ Id: id, Title: title, CreatedOn: at, Short: short }))),
  ),
  post('/NewsApi/GetNewsDetail', { a: json(0) }, ({ a }, _, { news }, visit) => {
    const found = news.find(({ id }) => id === a);
    return found ? handled(newsDetail(found, visit)) : refused('This item is no longer there.');
  }),
  post('/NewsApi/AddComment', { a: json({ CommentTitle: '', CommentText: '', DisplayCaptcha: false }), c: text, i: 0, o: 0 }, ({ a, c }, member, { news }, visit) => {
    // The id arrives as text in this call, whereas GetNewsDetail gets a number, hence the
    // conversion.
    const found = news.find(({ id }) => String(id) === c);
    if (!found) return refused('This item is no longer there.');
    // The comment must be added before the reply is built, because the reply carries the whole
    // item again and should show it. The thanks travel beside it in `i`.
    found.comments.push({ title: a.CommentTitle, text: a.CommentText, by: member.name, at: clock() });
    return { ...handled(newsDetail(found, visit)), i: envelopeText(say(thanks, member)).r };
  }),

  get('/Event/EventFolderList', {}, (_, __, { events }) => handled(events.map(({ id, name }) => ({ Id: id, Name: name })))),
  post('/Event/EventPhotoList', { a: text }, ({ a }, _, world) => {
    // An unknown id becomes a folder without events, so it ends in the same reply as a folder that
    // is empty.
    const { name: FolderName, events } = world.events.find(({ id }) => String(id) === a) ?? { name: '', events: [] };
    const PhotoAlbumList = events.map(({ name, by, at, place, picture }) => ({
      Name: name,
      orgniser: by,
      venu: place,
      date: at,
      ImageUrl: photo(picture),
      ShortDesc: 'An afternoon with people from your town.',
      LongDesc: 'We begin on time and end with tea. Coming costs nothing; guests are welcome.',
    }));
    return events.length ? handled({ FolderName, PhotoAlbumList }) : { ResponseStatus: 'false', a: '', e: '' };
  }),

  get('/ImageVideoGallery/FolderList', {}, (_, __, { albums }) =>
    handled(albums.map(({ id, name, photos }) => ({ Id: id, Name: name, ImageUrl: photo(photos[0] ?? 8), ImageCount: photos.length }))),
  ),
  post('/ImageVideoGallery/PhotoList', { a: text }, ({ a }, _, { albums }) => {
    const { photos } = albums.find(({ id }) => String(id) === a) ?? { photos: [] };
    // An album that is unknown or has no photos is answered with a true status and an empty `a`;
    // for events the status is then the text "false".
    return photos.length ? handled({ PhotoAlbumList: photos.map((number) => ({ ImageUrl: photo(number) })) }) : { ResponseStatus: true, a: '', e: '' };
  }),

  get('/VideoGallery/FolderList', {}, (_, __, { videos }) => handled(videos.map(({ id, name }) => ({ Id: id, Name: name, ImageUrl: photo(id * 5) })))),
  post('/VideoGallery/VideoList', { a: text }, ({ a }, _, { videos }) => {
    const { films } = videos.find(({ id }) => String(id) === a) ?? { films: [] };
    // The picture number follows from the place in the list: the third film, at index 2, gets 2 *
    // 2 + 3 = 7. The two keys differ in their first letter alone: `imageUrl` is the still,
    // `ImageUrl` the clip, which is the same for each film.
    return handled({ PhotoAlbumList: films.map((name, at) => ({ Name: name, imageUrl: photo(at * 2 + 3), ImageUrl: '/media/clip.mp4' })) });
  }),

  get('/CommonUtility/TrainingModule', {}, () => envelope(lessons.map(([Name, Link]) => ({ Name, Link })))),

  get('/MyDetails/ActiveDocmentList', {}, () => envelope(documents.map((name, at) => ({ Id: at + 1, DocumentName: name, FileName: `${name}.pdf` })))),
  get('/MyDetails/ActiveDocmentDownload', { id: '' }, ({ id }) => envelopeText(`~/${document(documents[Number(id) - 1])}`)),
];
