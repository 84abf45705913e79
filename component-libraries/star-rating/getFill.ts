/** Whether a place in a row of stars is filled by a rating; an average may fill one by half. */
export function getFill(rating: number, place: number): 'full' | 'half' | 'empty' {
  const halves = Math.round(rating * 2) - place * 2;
  if (halves >= 2) return 'full';
  return halves === 1 ? 'half' : 'empty';
}
