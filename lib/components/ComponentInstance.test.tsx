/*
 * Checks that a component instance draws the part its `componentId` names. The app gets a single
 * part, `card`, whose body label is bound to the name of the logged-in user, so seeing "Anna"
 * shows that a binding inside the part finds the record in the store.
 */
import { screen } from '@testing-library/react-native';
import { bind, createSituation, field, me } from '../data/testing/evaluation';
import type { AppDefinition } from '../types';
import { drawObject } from './testing/drawObject';

const box = { x: 0, y: 0, width: 300, height: 20 };
const label = (text: unknown) => ({ id: 'label', type: 'label', attributes: { ...box, text } });

/**
 * The `fixed` label is there to stay out of sight: an instance draws `layout.body` only.
 */
const layout = { body: [label(bind('name', field(me, 'name')))], fixed: [label('Fixed')] };

function drawInstance(componentId: string) {
  const { store, receive, getters } = createSituation({ userId: 7 });
  receive('users', [{ id: 7, name: 'Anna' }]);
  const app = { ...getters.getApp(), components: { card: { layout } } } as unknown as AppDefinition;
  const attributes = { ...box, componentId };
  drawObject({ id: 'card', type: 'componentInstance', attributes }, store, { getApp: () => app });
}

test('draws the body of its part with the values of the screen, and nothing for an unknown one', () => {
  drawInstance('card');
  expect(screen.getByText('Anna')).toBeVisible();
  expect(screen.queryByText('Fixed')).toBeNull();
  drawInstance('other');
  expect(screen.toJSON()).toBeNull();
});
