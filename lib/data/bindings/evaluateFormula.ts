import type { DataType, Formula, FormulaNode, FormulaOperator } from '../../types';
import type { EvaluationContext } from '../context';
import { createRandomHash, getRandomNumber } from '../slices/random';
import type { Evaluate } from './Evaluate';
import { fromDays, toDays } from './dates';
import { convertToMiles, kilometersBetweenLocations } from './distances';
import { getBindingDataType } from './getBindingDataType';
import { parseStringToNumber } from './parseStringToNumber';
import { isBinding } from '../model/sources';

const kilometers = (latitude = 0, longitude = 0, toLatitude = 0, toLongitude = 0) =>
  kilometersBetweenLocations(
    { latitude, longitude },
    { latitude: toLatitude, longitude: toLongitude },
  );

const operators: Record<
  Exclude<FormulaOperator, 'random'>,
  (a: number, b: number, c: number, d: number) => number
> = {
  sum: (a, b) => a + b,
  subtraction: (a, b) => a - b,
  product: (a, b) => a * b,
  division: (a, b) => a / b,
  negative: (a) => -a,
  round: Math.round,
  floor: Math.floor,
  abs: Math.abs,
  sqrt: Math.sqrt,
  pow: (a, b) => a ** b,
  log10: Math.log10,
  kilometers,
  miles: (...points) => convertToMiles(kilometers(...points)),
};

const isDateType = (dataType: DataType | undefined) =>
  dataType === 'date' || dataType === 'dateOnly';

/** A formula without a declared type gives a date as soon as it reads one. */
function getFormulaDataType(node: FormulaNode | undefined): DataType {
  const nodes = Array.isArray(node) ? node.slice(1) : [node];
  const types = nodes.map((part) =>
    Array.isArray(part) ? getFormulaDataType(part) : getBindingDataType(part),
  );
  return types.find(isDateType) ?? 'number';
}

/**
 * A number from lower to upper. Where it is shown it stays the same until the screen is opened anew;
 * an action draws a new one each time.
 */
function evaluateRandomValue(
  lower: number,
  upper: number,
  position: string,
  { id, componentId = '' }: Formula,
  { state, isAction, objectId, listItemId = '' }: EvaluationContext,
): number {
  const key = createRandomHash(id, `${listItemId}.${objectId}`, position);
  const fraction = isAction || !objectId ? Math.random() : getRandomNumber(state, componentId, key);
  return Math.round(fraction * (upper - lower) + lower);
}

/**
 * The number or date text that a formula comes to: null where it has no result, nothing yet while one
 * of its values is still to be fetched.
 */
export function evaluateFormula(
  formula: Formula,
  context: EvaluationContext,
  evaluate: Evaluate,
): number | string | null | undefined {
  const { parsedFormula, outputDataType = getFormulaDataType(parsedFormula) } = formula;
  const isDateOnly = outputDataType === 'dateOnly';
  let isKnown = true;

  function evaluateOperand(operand: Exclude<FormulaNode, unknown[]>): number {
    // A display format would get between a number and the arithmetic.
    const value = evaluate(
      isBinding(operand) ? { ...operand, format: undefined } : operand,
      context,
    );
    if (value === undefined) isKnown = false;
    const dataType = getBindingDataType(operand);
    return isDateType(dataType)
      ? toDays(value, isDateOnly || dataType === 'dateOnly')
      : parseStringToNumber(value);
  }

  function evaluateFormulaSub(node: FormulaNode, position: string): number {
    if (!Array.isArray(node)) return evaluateOperand(node);
    const [operator, ...parts] = node;
    const [a = NaN, b = NaN, c = NaN, d = NaN] = parts.map((part, index) =>
      evaluateFormulaSub(part, `${position}.${index}`),
    );
    return operator === 'random'
      ? evaluateRandomValue(a, b, position, formula, context)
      : (operators[operator]?.(a, b, c, d) ?? 0);
  }

  if (parsedFormula === undefined) return null;
  const result = evaluateFormulaSub(parsedFormula, '0');
  if (!isKnown) return undefined;
  if (isDateType(outputDataType)) return fromDays(result, isDateOnly);
  return Number.isNaN(result) ? null : result;
}
