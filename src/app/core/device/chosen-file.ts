/** A file that the member has chosen. */
export class ChosenFile extends File {
  constructor(
    content: Blob,
    name: string,
    type = content.type,
    /** Its address on the phone; a browser tells only the name. */
    readonly nativePath = name,
  ) {
    super([content], name, { type });
  }
}

/** Opens the system's own file dialog, which browsers allow only right after a tap. Nothing chosen answers undefined. */
export function openFileDialog(accept: string, fromCamera = false): Promise<File | undefined> {
  const input = Object.assign(document.createElement('input'), { type: 'file', accept, hidden: true });
  if (fromCamera) input.capture = 'environment';
  document.body.append(input);
  return new Promise<File | undefined>((choose) => {
    input.onchange = () => choose(input.files?.[0]);
    input.oncancel = () => choose(undefined);
    input.click();
  }).finally(() => input.remove());
}
