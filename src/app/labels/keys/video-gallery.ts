/**
 * Label keys for the video gallery, video album and image gallery titles.
 */
export const videoGallery = [
  'videogallery.title',
  'videoAlbum.title',
  'imageGallery.title',
];
