/*
 * Compiles tiny screens and checks the stored form that comes out of them: conditions, filters,
 * ids and error texts. Small helpers build the parts, `compile` turns them into objects, actions
 * and data bindings, and `collect` pulls values out by key, so a test need not know how deep they
 * lie. The last table goes the other way: its bodies hold mistakes, and compiling them must throw.
 */
import type { FormObject } from '../../lib/types';
import { countries, orderInformation, orderItems } from '../definition/tables/orders';
import { product } from '../definition/tables/products';
import { post } from '../definition/tables/social';
import { users } from '../definition/tables/users';
import { create, fillIn, go, link, pass, set, update, when, type Tap } from './actions';
import { holds, isFalse, isNotEmpty, isTrue } from './conditions';
import { field, form } from './forms';
import { button } from './library';
import { all, ascending, listed } from './lists';
import { around, inset, input, label, list, showIf, type Part } from './parts';
import { screen } from './screen';
import { me, picked, route, row, typed, type Read } from './values';

const box = inset(44);
/**
 * The screen name stays the same in each call. Ids are made from it, so those of two compiled
 * screens can be compared.
 */
const compile = (...body: Part[]) => screen('test', { body }).compile();
const shows = (value: Read) => label('it', box, value);
const does = (tap: Tap) => button('it', box, 'Tap', tap);
const lists = (records: Read) => list('it', box, records, []);

/** The values under a key, however deep. */
const collect = (value: unknown, key: string): unknown[] =>
  Object.entries(Object(value) === value ? (value as object) : {}).flatMap(([name, inner]) =>
    name === key ? [inner] : collect(inner, key),
  );

/**
 * It is not named "it", so an error about a part that reads it names the reader. The country has
 * options and is read with `picked`, the city with `typed`.
 */
const address = form('form', box, {
  does: 'new',
  table: orderInformation,
  fields: [
    field(orderInformation.city, 'City'),
    field(orderInformation.country, 'Country', { options: all(countries), labels: countries.name }),
  ],
  submit: 'Save',
});

describe('rules combine', () => {
  // One gives the comparator 'true', the other 'false', so the order of the conditions can be read
  // from the result.
  const [isAdmin, agreed] = [isTrue(me(users.isAdmin)), isFalse(me(users.agreedToLicence))];

  test('on a part', () => {
    // The label already holds `agreed`, so the outer `showIf` wraps it in a group that carries
    // `isAdmin`. The group comes first in `objects`.
    const { objects } = compile(showIf(isAdmin, showIf(agreed, shows(me(users.bio)))));
    expect(objects.map(({ attributes }) => attributes.visibility?.comparator)).toEqual([
      'true',
      'false',
    ]);
    expect(objects[0]?.children).toEqual([objects[1]]);
  });

  test('on a step', () => {
    // (A or B) and C must become (A and C) or (B and C): the inner test is added to each outer
    // group.
    const { actions } = compile(
      does(when([[isAdmin], [isNotEmpty(me(users.bio))]], when(agreed, go('home')))),
    );
    // `collect` does not search inside a match, so the first result is the outermost conditional
    // with all its groups.
    const [groups] = collect(actions, 'conditional') as unknown[][];
    expect(groups?.map((tests) => collect(tests, 'comparator'))).toEqual([
      ['true', 'false'],
      ['!=', 'false'],
    ]);
  });

  test('on a list, which keeps its other settings', () => {
    const open = listed(me(users.lines), { where: isFalse(orderItems.ordered), paged: true });
    // This second call leaves out `paged`, which must keep the earlier value and not reset it.
    const [object] = compile(lists(listed(open, { where: isTrue(orderItems.hasCoupon) }))).objects;
    expect(collect(object?.dataBinding, 'comparator')).toEqual(['false', 'true']);
    expect(object?.dataBinding?.options).toEqual({ paginate: true });
  });
});

test('a test of a plain relation reads it in the row, so that it is fetched', () => {
  const { objects } = compile(lists(all(product, { where: holds(product.likedBy, me(users)) })));
  expect(collect(objects, 'filter')).toMatchObject([
    [[{ fieldId: { source: { type: 'manyToManyRelation' } } }]],
  ]);
});

test('an input is found by its name, and keeps its id in another wrapper', () => {
  const bare = compile(input('text', box), shows(typed('text')));
  const wrapped = compile(around('bar', [input('text', box)]), shows(typed('text')));
  // The wrapper stands at index 0 and the input at 1; without the wrapper the input is at 0.
  expect(collect(wrapped.dataBindings, 'objectId')).toEqual([wrapped.objects[1]?.id]);
  expect(wrapped.objects[1]?.id).toBe(bare.objects[0]?.id);
});

test('the fields of a form are read under the ids by which it keeps them', () => {
  const text = [typed(orderInformation.city), picked(orderInformation.country, countries.name)];
  const { objects, dataBindings } = compile(address, label('it', box, text));
  const { id, attributes } = objects[0] as FormObject;
  // A typed field is found under the form's id, a hyphen and the field's id; a picked one under
  // the id of its own binding.
  expect(collect(dataBindings, 'objectId')).toEqual([`${id}-${orderInformation.city.fieldId}`]);
  expect(collect(dataBindings, 'selectObjectId')).toEqual([attributes.fields[1]?.binding?.id]);
});

const inRow = (...parts: Part[]) => list('rows', box, all(users), parts);
const follow = (user: Read) => link(users.following, user);

// Each row pairs a piece of the message with a faulty body. The bodies are built while the file
// loads, so the mistake must surface in `compile`, not in the helpers.
test.each<[string, Part[]]>([
  ['has no input "form/City"', [address, shows(typed('form/City'))]],
  ['has no input "text"', [does(fillIn('text', 'a'))]],
  ['by picked()', [address, shows(typed(orderInformation.country))]],
  ['records of another table', [address, shows(picked(orderInformation.country, product))]],
  ['can be read only there', [inRow(input('text', box)), shows(typed('text'))]],
  ['another part has this name', [input('it', box), around('bar', [input('it', box)])]],
  ['written twice', [does(update(me(users), follow(route(users)), follow(me(users))))]],
  ['cannot hold a record', [does(update(me(users), follow(route(post))))]],
  ['by set()', [does(create(users, follow(me(users))))]],
  ['"Bio" is a field of users', [does(update(route(post), set(users.bio, 'a')))]],
  ['"Bio" is a field of users', [lists(all(post, { where: isNotEmpty(users.bio) }))]],
  ['"Bio" is a field of users', [lists(all(post, { sort: ascending(users.bio) }))]],
  [
    '"Bio" is a field of users',
    [
      form('it', box, {
        does: 'new',
        table: post,
        fields: [field(users.bio, 'Bio')],
        submit: 'Save',
      }),
    ],
  ],
  ['pass() has no effect', [inRow(does(go('home', 'none', pass(users, me(users)))))]],
  ['row() has no list', [shows(row(post.id))]],
])('a mistake is told with its place: %s', (mistake, parts) => {
  expect(() => compile(...parts)).toThrow(mistake);
  // The optional group lets the part stand in one wrapper, as in "rows/it" or "bar/it".
  expect(() => compile(...parts)).toThrow(/^Screen "test", part "(\w+\/)?it": /);
});
