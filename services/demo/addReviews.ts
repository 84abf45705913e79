import { tables } from '../../app/definition/tables';
import { DAYS, getTimeAgo, type Chooser } from './createChooser';
import type { Collector } from './createCollector';

/** What buyers write, by their rating. */
const opinions: Record<number, [title: string, content: string][]> = {
  5: [
    ['Love it', 'Even nicer than in the pictures. I have already ordered a second colour.'],
    ['Perfect fit', 'True to size and so comfortable. I wore it three days in a row.'],
    ['Worth every cent', 'The quality surprised me. Three washes later it still looks new.'],
    ['My new favourite', 'Got two compliments before I had even left the house.'],
    ['Great gift', 'Bought it for my sister and now I have to buy one for myself.'],
    ['Beautiful colour', 'The colour is rich and goes with nearly everything I own.'],
  ],
  4: [
    ['Very nice', 'Lovely fabric. It runs a little large, so I sized down.'],
    ['Good quality', 'Well made and quickly delivered. The packaging could be smaller.'],
    ['Happy with it', 'Nearly perfect. I only wish that it came in green.'],
    ['Comfortable', 'Took a day to get used to, now I forget that I am wearing it.'],
  ],
  3: [
    ['Fine', 'Nice, but the colour is a bit darker than on my screen.'],
    ['Okay for the price', 'Does what it should. The seams could be neater.'],
    ['Mixed feelings', 'I like the cut, but it creases as soon as I sit down.'],
  ],
  2: [
    ['Not for me', 'Too tight at the shoulders. The return was easy, though.'],
    ['Expected more', 'It lost its shape after the first wash.'],
  ],
};

const ratings = [5, 5, 5, 5, 4, 4, 4, 3, 3, 2];

/** What buyers think of most products. */
export function addReviews(
  { add, change }: Collector,
  { between, isLikely, pick, pickSome }: Chooser,
  products: number[],
  people: number[],
): void {
  for (const product of products.filter(() => isLikely(0.75))) {
    const authors = pickSome(people, between(1, 5));
    const given = authors.map((author) => {
      const rating = pick(ratings);
      const [title, content] = pick(opinions[rating] ?? []);
      const createdAt = getTimeAgo(between(1, 200) * DAYS);
      add(tables.review, { title, content, rating, product, author, createdAt });
      return rating;
    });
    const average = given.reduce((sum, rating) => sum + rating, 0) / given.length;
    change(tables.product, product, {
      rating: Math.round(average * 10) / 10,
      ratingCount: given.length,
    });
  }
}
