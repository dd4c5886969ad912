import documentTextOutline from 'ionicons/document-text-outline.svg';
import documentOutline from 'ionicons/document-outline.svg';
import easelOutline from 'ionicons/easel-outline.svg';
import gridOutline from 'ionicons/grid-outline.svg';
import imageOutline from 'ionicons/image-outline.svg';
import musicalNotesOutline from 'ionicons/musical-notes-outline.svg';
import readerOutline from 'ionicons/reader-outline.svg';
import videocamOutline from 'ionicons/videocam-outline.svg';

/** Pictures of files, by what comes after the last dot of their names. Capitals count. */
const common: Record<string, string | undefined> = {
  txt: documentOutline, doc: documentTextOutline, docx: documentTextOutline, pdf: readerOutline, ppt: easelOutline, png: imageOutline, xls: gridOutline,
};

export const documentKinds = { ...common, xlsx: gridOutline, jpg: imageOutline, jpeg: imageOutline };
export const trainingKinds = { ...common, mp4: videocamOutline, mp3: musicalNotesOutline };

export const getFileExtension = (name: string | null | undefined): string => (name ?? '').split('.').at(-1) ?? '';
