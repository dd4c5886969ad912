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
