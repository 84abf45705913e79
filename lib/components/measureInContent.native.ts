/** The phone measures so by itself. */
export const measureInContent = undefined;
