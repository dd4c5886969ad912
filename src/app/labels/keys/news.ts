/**
 * Label keys for the news list, the full description and the comment form, with messages for a
 * missing title or text.
 */
export const news = [
  'news.list.title',
  'news.comments.leaveyourcomment',
  'news.comments.commenttitle',
  'news.comments.commenttitle.required',
  'news.comments.commenttext.required',
  'admin.contentmanagement.news.comments.fields.commenttitle',
  'news.comments.submitbutton',
  'admin.contentmanagement.news.comments.fields.commenttext',
  'news.comments.button.add',
  'admin.catalog.products.fields.fulldescription',
  'news.comments',
  'news.comments.add.blank.notallowed',
];
