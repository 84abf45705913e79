import type { Action } from '../../types';
import { getInputKey } from '../bindings/getInputKey';
import type { EvaluationContext } from '../context';
import { findSources } from './actionSources';

/** The keys of the inputs that an action reads. A date is picked, not typed: nobody waits for it. */
export const getInputs = (
  action: Action,
  context: Pick<EvaluationContext, 'getSubject' | 'getBindingsList'>,
): string[] =>
  findSources(action.options, 'input')
    .filter(({ dataType }) => dataType !== 'date')
    .map(({ objectId }) => getInputKey(objectId, context));
