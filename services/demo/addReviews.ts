/*
 * Gives products their reviews, with texts that suit the category. The map of delivered lines
 * decides where the demo buyer writes; everybody else is drawn at random. It therefore has to run
 * after the products, the people and addOrders, whose lines it also marks as reviewed. The first
 * id in the list of people must be the buyer whose orders were made, or reviews and lines would
 * belong to different users.
 */
import { tables } from '../../app/definition/tables';
import { DAYS, getTimeAgo, HOURS, type Chooser } from './createChooser';
import type { Collector } from './createCollector';

type Opinion = [rating: number, title: string, content: string];

/** What buyers write about anything. */
const general: Opinion[] = [
  [5, 'Love it', 'Even nicer than in the pictures. I have already ordered a second one.'],
  [5, 'Great gift', 'Bought it for my sister, and now I have to buy one for myself.'],
  [5, 'Beautiful color', 'The color is rich and goes with nearly everything I own.'],
  [5, 'Here in two days', 'Quick delivery, lovely wrapping, and a handwritten note on top.'],
  [5, 'Exactly what I was looking for', 'After months of searching. Thank you!'],
  [4, 'Good quality', 'Well made and quickly delivered. The box could be smaller.'],
  [4, 'Happy with it', 'Nearly perfect. I only wish that it came in green.'],
  [3, 'A bit darker', 'Nice, but the color is a shade darker than on my screen.'],
  [3, 'Okay for the price', 'Does what it should. I had hoped for a little more.'],
  [2, 'Not for me', 'Looked different on me than in my head. The return was easy, though.'],
];

const clothes: Opinion[] = [
  [5, 'Perfect fit', 'True to size and so comfortable. I wore it three days in a row.'],
  [5, 'Worth every cent', 'The fabric surprised me. Three washes later it still looks new.'],
  [5, 'My new favorite', 'Got two compliments before I had even left the house.'],
  [5, 'For tall people, too', 'I am 1.84 m, and for once nothing is too short.'],
  [4, 'Very nice', 'Lovely fabric. It runs a little large, so I sized down.'],
  [4, 'Nearly there', 'Great cut. The label scratched, but that came off in a minute.'],
  [3, 'Mixed feelings', 'I like the cut, but it creases as soon as I sit down.'],
  [2, 'Expected more', 'It lost its shape after the first wash.'],
];

const shoes: Opinion[] = [
  [5, 'No blisters', 'Wore them to a wedding on the first day. Danced until two.'],
  [5, 'Second pair', 'My first one lasted for four years of daily walks.'],
  [5, 'So comfortable', 'I forgot that I was wearing them. That never happens.'],
  [4, 'Half a size up', 'Great shoes, but they run narrow. Take them a little larger.'],
  [4, 'Worth the wait', 'A bit stiff for a week, and wonderful ever since.'],
  [3, 'Pretty, but loud', 'They look great and click on every floor.'],
  [2, 'Too narrow', 'My toes disagreed with them. Sent them back.'],
];

const things: Opinion[] = [
  [5, 'With me every day', 'Three months in, and it still looks new.'],
  [5, 'Small thing, big smile', 'It makes every plain outfit look planned.'],
  [5, 'Better made than most', 'You can see that somebody cared about the details.'],
  [4, 'Smaller than I thought', 'Read the measurements! I like it all the same.'],
  [4, 'Does the job', 'Simple, sturdy and good to look at.'],
  [3, 'Fine', 'Nothing special, nothing wrong.'],
];

/**
 * Goes by the category's name. A category that isn't listed here gets the texts for clothes, so a
 * new one without sizes or fabric needs an entry.
 */
const special: Partial<Record<string, Opinion[]>> = {
  Shoes: shoes,
  Bags: things,
  Accessories: things,
};

/**
 * What people think of most products. The one whose orders are to be seen writes about what has been
 * delivered: the lines are given by their products.
 */
export function addReviews(
  { add, change, getLinked, getValue }: Collector,
  { between, isLikely, pickSome }: Chooser,
  products: number[],
  [buyer = 0, ...others]: number[],
  delivered: Map<number, number>,
): void {
  for (const product of products) {
    const line = delivered.get(product);
    // What has been delivered is always reviewed; the chance of three in four applies to the other
    // products only.
    if (line === undefined && !isLikely(0.75)) continue;
    // Only the first linked category counts for the choice of texts.
    const [category = 0] = getLinked(tables.product.categories, product);
    const name = String(getValue(tables.categories, category, 'name'));
    // The buyer comes first and only with a delivered line. The others are drawn from a list
    // without the buyer, who thus can't appear a second time.
    const authors = [...(line ? [buyer] : []), ...pickSome(others, between(2, 6))];
    // At most seven texts are needed, one for each author, and even the shortest choice has
    // sixteen: ten general ones and six about things. Shortening the lists below seven in all
    // would leave authors without a review.
    const given = pickSome([...general, ...(special[name] ?? clothes)], authors.length);
    given.forEach(([rating, title, content], index) => {
      const author = authors[index];
      // The buyer's review is less than eleven days old even with the added hours, while the
      // youngest delivered order is at least twelve. This keeps it later than the purchase, so the
      // limit of 10 depends on the ages in addOrders.
      const age = author === buyer ? between(1, 10) : between(1, 90);
      const createdAt = getTimeAgo(age * DAYS + between(0, 23) * HOURS);
      // For other authors this is false, and spreading false adds no field, so only the buyer's
      // review names a line.
      const bought = author === buyer && { line };
      add(tables.review, { title, content, rating, product, author, createdAt, ...bought });
    });
    // The other half of the connection: the review points to the line, and the line names who
    // reviewed it. If the product was bought twice, only the line in the map is marked.
    if (line) change(tables.orderItems, line, { reviewedBy: buyer });
  }
}
