/*
 * Builds the whole demo in memory first and writes it afterwards. The add functions share one
 * collector for records and one chooser for random picks; they run in an order in which the ids of
 * people, products and delivered orders exist before they are needed.
 */
import { tables } from '../../app/definition/tables';
import { hashPassword } from '../accounts/passwords';
import type { Database } from '../database/connect';
import type { Schema } from '../database/schema';
import { rateProducts } from '../rules/reviews';
import { addBoard } from './addBoard';
import { addForum } from './addForum';
import { addMessages } from './addMessages';
import { addOrders } from './addOrders';
import { addPeople } from './addPeople';
import { addPosts } from './addPosts';
import { addProducts } from './addProducts';
import { addReviews } from './addReviews';
import { addStorefront } from './addStorefront';
import { createChooser } from './createChooser';
import { createCollector } from './createCollector';

/** Fills an empty database with a shop and its people. */
export async function addDemo(database: Database, schema: Schema, password: string): Promise<void> {
  const collector = createCollector(schema);
  // The fixed seed makes the demo repeatable. As all functions draw from this one sequence, an
  // extra draw in one of them shifts the picks of those after it.
  const chooser = createChooser(20_260_803);
  const people = addPeople(collector, chooser, await hashPassword(password));
  const [demo = 0, moderator = 0] = people;
  const products = addProducts(collector, chooser);
  addStorefront(collector);
  const delivered = addOrders(collector, chooser, demo, products);
  addReviews(collector, chooser, products, people, delivered);
  addPosts(collector, chooser, people, products);
  addForum(collector, chooser, people, products);
  addBoard(collector, chooser, people, moderator);
  addMessages(collector, chooser, people);
  for (const product of products) {
    // Leaves out the demo account, the first of the people, so it starts without liked products.
    collector.link(
      tables.product.likedBy,
      product,
      chooser.pickSome(people.slice(1), chooser.between(0, 6)),
    );
  }
  await collector.save(database);
  // Works on the database and not on the collector, so it has to wait for save.
  await database.transaction(rateProducts);
}
