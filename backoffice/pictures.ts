import type { Member } from './world/members.ts';

/** Address of a picture drawn for a name: its initials on a ground of its own colour. */
export const picture = (name: string): string => `/pictures/${encodeURIComponent(name)}.svg`;

/** The photo that a member has sent, or a drawn one. */
export const portrait = ({ name, photo }: Member): string => (photo ? `/${photo}` : picture(name));

export function drawPicture(name: string): string {
  const letters = name.normalize('NFC').toUpperCase().match(/(?<!\S)\p{L}/gu) ?? [];
  const initials = letters.length > 2 ? `${letters[0]}${letters.at(-1)}` : letters.join('');
  const hue = [...name].reduce((sum, letter) => sum + letter.charCodeAt(0) * 7, 0) % 360;
  const font = 'text-anchor="middle" font-family="system-ui, sans-serif" font-size="36" font-weight="600" fill="#fff"';
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 96 96"><rect width="96" height="96" fill="hsl(${hue} 45% 32%)"/>
<text x="48" y="61" ${font}>${initials}</text></svg>`;
}

const view = 'View ';

/** Address of a photo: a landscape, or a room full of people, for each number another one. */
export const photo = (number: number): string => picture(view + number);

export function drawView(name: string): string | undefined {
  if (!name.startsWith(view)) return undefined;
  const number = Number(name.slice(view.length));
  const hue = (number * 47) % 360;
  const hill = (height: number, light: number) =>
    `<path fill="hsl(${hue} 40% ${light}%)" d="M0 ${height}q90 ${-30 - ((number * 13) % 40)} 180 0t180 0v240H0z"/>`;
  const person = (x: number, size: number) =>
    `<g fill="hsl(${(hue + x) % 360} 45% 30%)"><circle cx="${x}" cy="${176 - size}" r="${size * 0.42}"/><path d="M${x - size * 0.6} 240v${-58}q${size * 0.6} ${-size * 0.9} ${size * 1.2} 0v58z"/></g>`;
  const people = number % 2 ? [60, 120, 190, 250, 310].map((x, at) => person(x, 30 + ((number + at) % 3) * 6)).join('') : '';
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 360 240"><rect width="360" height="240" fill="hsl(${hue} 60% 82%)"/>
<circle cx="${60 + ((number * 71) % 240)}" cy="60" r="26" fill="#ffb703"/>${hill(150, 62)}${hill(186, 48)}${people}</svg>`;
}
