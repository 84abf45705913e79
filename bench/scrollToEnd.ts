/** Points a second: a brisk fling. */
const SPEED = 3000;

const nextFrame = () => new Promise<number>(requestAnimationFrame);

/** Scrolls the page's list to its end, and tells how long each frame took and what was drawn. */
export async function scrollToEnd() {
  // Each product has one picture.
  const pictures = document.getElementsByTagName('img');
  let scroller = pictures[0]?.parentElement;
  while (scroller && getComputedStyle(scroller).overflowY !== 'auto') {
    scroller = scroller.parentElement;
  }
  if (!scroller) throw new Error('The page has no list to scroll.');

  const frames: number[] = [];
  let gaps = 0;
  let mostDrawn = 0;
  let last = await nextFrame();
  // A list that does not know its length grows at its end: only a rest there is the real one.
  for (let moved = last; last - moved < 300;) {
    const now = await nextFrame();
    const before = scroller.scrollTop;
    scroller.scrollTop += ((now - last) * SPEED) / 1000;
    if (scroller.scrollTop > before) {
      moved = now;
      frames.push(now - last);
      const drawnTo = pictures[pictures.length - 1]?.getBoundingClientRect().bottom ?? 0;
      // Below the last product there is no more than a margin.
      if (drawnTo < innerHeight - 50) gaps += 1;
      mostDrawn = Math.max(mostDrawn, pictures.length);
    }
    last = now;
  }
  return { frames, gaps, mostDrawn };
}
