/*
 * Makes up what members read and look at, namely news, events, albums and film lists, with the
 * dates counted from the start of the world. The texts come from short fixed lists that are gone
 * through in turn. Chance decides nothing but the comments below a news item, and it is drawn item
 * by item, so an extra draw in between would change the comments of all later ones.
 */
import { Chance } from '../chance.ts';
import { part } from '../ground.ts';
import { day, later, type Moment } from '../time.ts';

export interface News {
  id: number;
  title: string;
  at: Moment;
  short: string;
  /** Formatted text. */
  full: string;
  /** Number of the photo below it. */
  picture: number;
  comments: { title: string; text: string; by: string; at: Moment }[];
}

const topics: [title: string, short: string, more: string][] = [
  ['Payout {n} is on its way', 'The money is in your e-wallet tomorrow.', 'Each payout has its voucher in the commission ledger.'],
  ['New in the shop', 'Three new products for kitchen and bath.', 'They count for your business volume like all others.'],
  ['Training on Saturday', 'How to tell a friend about us in two minutes.', 'You find the place under "Events". Bring somebody along.'],
  ['Prepaid electricity is here', 'Buy units for your meter from the home screen.', 'The token is in your history at once.'],
  ['Who reached a new rank', 'Congratulations to everybody who grew both legs.', 'Your own ranks are under "Rank details".'],
];

const remarks = ['Thank you, that helps a lot. My whole team has read it.', 'Good news!', 'When does this begin in our town? We are five and could come together.'];

const categories = ['Training', 'Meetings', 'Celebrations'];

/** What the company publishes: the news of a year, events to come, albums, and papers. */
export const content = part(({ members, start }) => {
  const chance = new Chance('news');
  const news: News[] = Array.from({ length: 26 }, (_, at) => {
    const [title, short, more] = topics[at % topics.length];
    // The newest item is 3 days old and each further one 14 days older, so the last of the 26 is 3
    // + 14 * 25 = 353 days old.
    const published = later(start, (-3 - 14 * at) * day);
    // Takes none to three remarks from the front of the list. The title is the text up to its
    // first punctuation mark, such as "Thank you". A comment comes 40 hours after its news at the
    // latest, so it still lies before the start.
    const comments = remarks.slice(0, chance.whole(0, 3)).map((text) => ({ title: text.split(/[,.!?]/)[0], text, by: chance.one(members).name, at: later(published, chance.whole(2, 40) * 60) }));
    // Payout news returns every five items and counts down with them: 118, 113, 108.
    return { id: 900 - at, title: title.replace('{n}', String(118 - at)), at: published, short, full: `<p><b>${short}</b></p><p>${more}</p>`, picture: at + 1, comments };
  });
  // The days are multiplied by the place of the category: trainings in 4, 11 and 18 days, meetings
  // in 8, 22 and 36. The third category stays empty on purpose of its index.
  const events = categories.map((name, at) => ({
    id: at + 1,
    name,
    events: at === 2 ? [] : [4, 11, 18].map((days, number) => ({
      name: `${name}, ${['Pune', 'Durban', 'Pokhara'][number]}`,
      by: members[number + 1].name,
      at: later(start, (days * (at + 1)) * day + 4 * 60),
      place: ['Marigold Hall, Pune', 'Harbour House, Durban', 'Lakeside Inn, Pokhara'][number],
      picture: at * 3 + number + 1,
    })),
  }));
  const albums = [['Annual meeting', 7], ['Summer trip', 5], ['Still to come', 0]].map(([name, count], at) => ({ id: at + 1, name: String(name), photos: Array.from({ length: Number(count) }, (_, photo) => at * 10 + photo + 20) }));
  const videos = [['First steps', 3], ['Products', 2]].map(([name, count], at) => ({ id: at + 1, name: String(name), films: Array.from({ length: Number(count) }, (_, film) => `${name}, part ${film + 1}`) }));
  return { news, events, albums, videos };
});
