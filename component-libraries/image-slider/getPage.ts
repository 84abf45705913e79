/** The page under a scroll offset: the one that fills at least half of the view. */
export function getPage(offset: number, pageWidth: number, count: number): number {
  return pageWidth > 0 ? limitPage(Math.round(offset / pageWidth), count) : 0;
}

export const limitPage = (page: number, count: number): number =>
  Math.max(0, Math.min(page, count - 1));
