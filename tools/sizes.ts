/*
 * Reads the built files as text, finds by pattern which files each one loads at once or on demand,
 * and follows these links from index.html. What is reached at once is the first load; what is
 * reached on demand is measured as a screen. Both are held against the limits.
 */
import { readFileSync } from 'node:fs';
import { brotliCompressSync } from 'node:zlib';

// With room for updates of the libraries.
const firstLoadLimit = 210;
const screenLimit = 70;

interface BuiltFile {
  size: number;
  /** Files that load with it. */
  now: string[];
  /** Files that it loads when they are needed. */
  later: string[];
}

/** What a built app makes people load, compressed with Brotli, and what of it is too much. */
export function measure(folder: string): { sizes: string; faults: string[] } {
  const files: Record<string, BuiltFile> = {};
  const open = (name: string) => (files[name] ??= readBuilt(folder, name));
  const reach = (name: string) => {
    const reached = new Set([name]);
    // A Set also visits what is added while it is walked, so this follows links of links, and
    // circular imports end because no name enters twice.
    for (const file of reached) open(file).now.forEach((next) => reached.add(next));
    return reached;
  };
  // Bytes are added up before rounding: 1,200 and 1,300 give 3 kB, not 4.
  const kilobytes = (names: Set<string>) => Math.ceil([...names].reduce((sum, name) => sum + open(name).size, 0) / 1000);

  const first = reach('index.html');
  const later = new Set([...first].flatMap((name) => open(name).later));
  for (const name of later) for (const file of reach(name)) open(file).later.forEach((next) => later.add(next));
  // A screen counts only what the first load has not brought; a file that two screens share counts
  // for both.
  const screens = [...later]
    .map((name) => ({ name: name.replace(/-.{8}\.js$/, ''), size: kilobytes(reach(name).difference(first)) }))
    .sort((a, b) => b.size - a.size);

  const firstLoad = kilobytes(first);
  const faults = screens.filter(({ size }) => size > screenLimit).map(({ name, size }) => `${name}: ${size} kB, at most ${screenLimit}`);
  if (firstLoad > firstLoadLimit) faults.unshift(`First load: ${firstLoad} kB, at most ${firstLoadLimit}`);
  return { sizes: `Compressed: first load ${firstLoad} kB, largest screen ${screens[0].size} kB (${screens[0].name})`, faults };
}

function readBuilt(folder: string, name: string): BuiltFile {
  const text = readFileSync(`${folder}/${name}`, 'utf8');
  const named = (pattern: RegExp) => [...text.matchAll(pattern)].map(([, file]) => file);
  // The first pattern wants a quote right after the word, so "import(" is left to the second.
  return {
    size: brotliCompressSync(text).length,
    now: named(name.endsWith('.html') ? /(?:src|href)="([^"]+\.(?:js|css))"/g : /\b(?:import|from)\s*["']\.\/([^"']+\.js)["']/g),
    later: named(/\bimport\(\s*["'`]\.\/([^"'`]+\.js)["'`]/g),
  };
}
