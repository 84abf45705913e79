const EDGE = 12;
const ONE_ICON = 72;
const TWO_ICONS = 100;

/** Which icons of a bar are shown. */
interface ShownIcons {
  left: boolean;
  right1: boolean;
  right2: boolean;
}

/** The room that a bar's title leaves free on both sides; a centred title leaves the same. */
export function getTitleMargins({ left, right1, right2 }: ShownIcons, centered: boolean) {
  const marginRight = right1 && right2 ? TWO_ICONS : left || right1 || right2 ? ONE_ICON : EDGE;
  return { marginRight, marginLeft: centered ? marginRight : left ? ONE_ICON : EDGE };
}
