import { failure, success, type Outcome } from '../server/reply';

const megabyte = 1024 ** 2;
const units = ['Bytes', 'KB', 'MB', 'GB', 'TB'];

/** The size as people read it, and whether it is above so many megabytes; both are rounded to whole numbers. */
export function bytesToSize(bytes: number, limit: number): { fileSize: string; isSizeExceed: boolean } {
  if (bytes === 0) return { fileSize: '0 Byte', isSizeExceed: false };
  const unit = Math.floor(Math.log(bytes) / Math.log(1024));
  return { fileSize: `${Math.round(bytes / 1024 ** unit)} ${units[unit]}`, isSizeExceed: Math.round(bytes / megabyte) > limit };
}

/** Lets a file through that is not too large to be sent. */
export const resolveFileAndGetSize = <T extends File>(file: T, limit: number): Outcome<T> =>
  bytesToSize(file.size, limit).isSizeExceed ? failure(`Maximum ${limit} MB can be uploaded`) : success(file);
