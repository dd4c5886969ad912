/** Half a megabyte more than the app lets through, which rounds. */
const limit = 4.5 * 1024 ** 2;

/** Keeps a file that came in; its id is its place in the list. A file that is refused gets neither id nor path. */
export function keepFile(files: File[], file: File, types: string[]): { fault: string; id: number; path: string } {
  const fault = !types.includes(file.type) ? 'This kind of file is not accepted.' : file.size >= limit ? 'The file is too large.' : '';
  if (fault) return { fault, id: 0, path: '' };
  const id = files.push(file);
  return { fault, id, path: filePath(files, id) };
}

export const filePath = (files: File[], id: number): string => `uploads/${id}/${encodeURIComponent(files[id - 1]?.name ?? '')}`;
