/*
 * Builds two search screens from one function. What is typed in the header drives a query on
 * captions, and the body switches on the same text: matches while there is some, otherwise the
 * post from the route with its likes and comments. With no text and no post in the route, neither
 * part shows.
 */
import { back } from '../../builder/actions';
import { equals, includes, isEmpty, isNotEmpty } from '../../builder/conditions';
import { icon } from '../../builder/library';
import { all, count } from '../../builder/lists';
import {
  at,
  column,
  group,
  inset,
  label,
  list,
  lower,
  section,
  showIf,
  stack,
  wide,
} from '../../builder/parts';
import { screen } from '../../builder/screen';
import { fonts } from '../../builder/theme';
import { route, row, typed } from '../../builder/values';
import { images } from '../../definition/images';
import { post } from '../../definition/tables/social';
import type { ScreenKey } from '../ids';
import { emptyNotice } from '../shared/emptyNotice';
import { isNotBlocked } from '../shared/follow';
import { nameOf } from '../shared/people';
import { newestFirst, openPost } from '../shared/posts';
import { searchField } from '../shared/searchField';
import { note } from '../shared/texts';
import { authorRow, postPicture, reactions } from './postCard';
import {
  authorOf,
  captionOf,
  likesOf,
  linkedProducts,
  openAuthor,
  postComments,
  postSummary,
} from './postParts';

/**
 * One search hit, read through row. The list below takes its row height from this column's box, so
 * parts can be added here without adjusting a number there.
 */
const result = column('result', 0, [
  authorRow({ ...authorOf(row), tap: openAuthor(row) }),
  lower(8, postPicture(row(post.image), openPost())),
  reactions(likesOf(row)),
  { ...captionOf(row), tap: openPost() },
  lower(8, linkedProducts(row)),
]);

/**
 * Used both as the summary's name and spread into the sentence above it, so it has to stay a list
 * of pieces.
 */
const author = nameOf(route(post.author));

/**
 * Reads through route, unlike the search hits, and so describes the post that the screen was
 * opened with.
 */
const openedFrom = column('openedFrom', 12, [
  note('title', ['You were looking at this post by ', ...author]),
  postSummary(88, author),
  label('likes', inset(21), likesOf(route).likes, fonts.strong),
  postComments,
]);

/** Finds posts by their caption. Until something is typed it shows the post that it came from. */
function search(key: ScreenKey, inputName: string) {
  // The search field in the header is given the same input name; if the two differed, the query
  // would not follow the typing.
  const text = typed(inputName);
  // The list and the 'No posts found' notice share this query, so the notice appears exactly when
  // the filters leave nothing.
  const matching = all(post, {
    where: [includes(post.caption, text), isNotBlocked(row(post.author))],
  });
  return screen(key, {
    header: [
      section('bar', wide(84), { backgroundColor: '@background' }, [
        group('search', { ...wide(48), y: 28 }, [
          icon('back', at(4, 0, 48, 48), 'arrow-back', back(), { iconColor: '@primary' }),
          searchField(inputName, at(56, 2, 318, 44), 'Search posts...'),
        ]),
      ]),
    ],
    body: stack(92, 0, [
      showIf(
        isNotEmpty(text),
        column('results', 0, [
          list('list', wide(result.box.height), newestFirst(matching), [result], { rowMargin: 24 }),
          showIf(equals(count(matching), 0), emptyNotice(images.emptySearch, 'No posts found')),
        ]),
      ),
      showIf([isEmpty(text), isNotEmpty(route(post.id))], openedFrom),
    ]),
  });
}

/**
 * The screens differ in their key and input name alone, which keeps each query tied to its own
 * field.
 */
export const postSearches = [
  search('postSearch', 'Search Post Input 2'),
  search('postSearch2', 'Search Post Input'),
];
