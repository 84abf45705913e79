/*
 * Puts off requiring the component's module until the component is first drawn.
 */
import { onFirstUse } from '../shared/onFirstUse';

export const QuenbriskQrcodeGenerator = onFirstUse(
  () => require('./QuenbriskQrcodeGenerator').QuenbriskQrcodeGenerator,
);
