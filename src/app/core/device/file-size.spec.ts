import { bytesToSize } from './file-size';

it.each([
  [0, '0 Byte', false],
  [1023, '1023 Bytes', false],
  [1536, '2 KB', false],
  [1_048_575, '1024 KB', false],
  [4_708_106, '4 MB', false],
  [4_718_592, '5 MB', true],
  [2 * 1024 ** 3, '2 GB', true],
])('%i bytes are %s, too many for 4 MB: %s', (bytes, fileSize, isSizeExceed) =>
  expect(bytesToSize(bytes, 4)).toEqual({ fileSize, isSizeExceed }));
