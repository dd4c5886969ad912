/**
 * Label keys for event categories, the event list and the details of one event.
 */
export const eventLabel = [
  'eventcategory.title',
  'eventlist.page.title',
  'eventlist.label.organiser',
  'eventDetail.title',
  'eventdetails.label.datetime',
  'eventdetails.label.organisedby',
  'eventdetails.label.location',
  'eventdetails.label.description',
];
